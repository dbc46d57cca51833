#include "game/items/ItemTexts.h"

#include "game/core/PlayerProgress.h"
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"
#include "game/roster/UnitFaces.h"
#include "game/text/Lang.h"

namespace drask {

using engine::Colour;

namespace {

using OptionName = const std::string& (Lang::*)(int option) const;
constexpr OptionName kLegacyOptionNames[2][3] = {{&Lang::SwordOption, &Lang::BowOption, &Lang::StaffOption},
                                                 {&Lang::HelmOption, &Lang::GloveOption, &Lang::RingOption}};
// The number of the option that earns mithril: its value grows with the player's level. Each kind of legacy
// item has its own numbers.
constexpr int kLegacyMithrilOption[2][3] = {{4, 4, 3}, {2, 1, 2}};
constexpr int kMithrilOption = 9;

constexpr Colour kWhite{0xffffff}, kBrown{0xbc9764};
constexpr Colour kRareColours[] = {Colour(0xffdd77), Colour(0x3399ff), Colour(0xf925ff), Colour(0xee0651),
                                   Colour(0xfe7b00)};

bool IsLegacy(const ItemData& item) {
  // An item's type is the hero's slot that it fits.
  return item.itemType != kStoneSlot && item.itemClass < kLegacyClassLimit;
}
bool LegacyKindExists(int itemType, int itemClass) {
  return (itemType == kWeaponSlot || itemType == kAccessorySlot) && itemClass >= 0 && itemClass <= 2;
}

bool GrowsWithPlayer(const ItemData& item, int option) {
  if (item.itemType == kStoneSlot) return false;
  if (!IsLegacy(item)) return option == kMithrilOption;
  return LegacyKindExists(item.itemType, item.itemClass) &&
         option == kLegacyMithrilOption[item.itemType][item.itemClass];
}

std::string ValueSuffix(int optionUnit) { return optionUnit == 0 ? "" : "%"; }

template <size_t count>
Colour ColourAt(const Colour (&colours)[count], int index) {
  return index < 0 || index >= static_cast<int>(count) ? kWhite : colours[index];
}

}  // namespace

std::string NameOf(const ItemData& item) {
  const Lang& lang = Lang::Get();
  if (item.itemType == kStoneSlot) return lang.GuardianStone();
  return IsLegacy(item) ? lang.ItemName(item.itemType, item.itemClass) : lang.ItemNameNew(item.itemClass);
}

std::string DescriptionOf(const ItemData& item) {
  const Lang& lang = Lang::Get();
  if (item.itemType == kStoneSlot) return {};
  return IsLegacy(item) ? lang.ItemDescription(item.itemType, item.itemClass, item.rareness)
                        : lang.ItemDescriptionNew(item.itemClass);
}

std::string GetRareness(int rareness) {
  const Lang& lang = Lang::Get();
  const std::array names{&lang.Normal(), &lang.Unique(), &lang.Legendary(), &lang.Mythic(), &lang.Relics()};
  return rareness < 0 || rareness >= static_cast<int>(names.size()) ? std::string() : *names[rareness];
}

std::string GetClass(int heroType) {
  const Lang& lang = Lang::Get();
  switch (heroType) {
    case 0:
      return lang.Tanker();
    case 1:
      return lang.Archer();
    case 2:
      return lang.Mage();
    case kAnyHero:
      return lang.Common();
    default:
      return lang.Unknown();
  }
}

std::string GetStoneGrade(int grade) {
  constexpr const char* kGrades[kStoneGrades] = {"D", "C", "B", "A", "S", "SS", "SSS"};
  return grade < 0 || grade >= kStoneGrades ? "" : kGrades[grade];
}

Colour RareColor(int rareness) { return ColourAt(kRareColours, rareness); }

Colour StoneRareColor(int grade) {
  constexpr int kFirstRepeatedGrade = 5;  // the best two have the colours of unique and legendary items
  if (grade == kFirstRepeatedGrade || grade == kFirstRepeatedGrade + 1)
    return RareColor(grade - kFirstRepeatedGrade + 1);
  return RareColor(grade);
}

Colour ClassColor(int heroType) {
  constexpr Colour kColours[] = {kBrown, Colour(0x65bc7c), Colour(0x4cfffb), Colour(0x8e1600)};
  return ColourAt(kColours, heroType);
}

Colour StoneColour(int kind) {
  constexpr Colour kColours[] = {Colour(0x5aa9ff), Colour(0x63d66b), Colour(0xff9d3c),
                                 Colour(0xb77bff), Colour(0xff5f57), Colour(0xffe05a)};
  return ColourAt(kColours, kind);
}

engine::Picture GetOptionOldIcon(int itemType, int itemClass, int optionType) {
  const std::span<const LegacyOption> options = LegacyOptions(itemType, itemClass);
  const bool exists = optionType >= 0 && optionType < static_cast<int>(options.size());
  return exists ? engine::Picture(options[optionType].picture) : engine::Picture();
}

std::string GetOptionName(int itemType, int itemClass, int optionType) {
  if (optionType == -1) return {};
  if (!LegacyKindExists(itemType, itemClass)) return "Unknown";
  return (Lang::Get().*kLegacyOptionNames[itemType][itemClass])(optionType);
}

std::string GetOptionDetail(float optionValue, float bonusValue, int optionUnit) {
  if (optionValue == -1) return {};
  if (bonusValue == 0) return PlainNumber(optionValue) + ValueSuffix(optionUnit);
  return fmt::format("{:.1f}(+{:.1f}){}", optionValue + bonusValue, bonusValue, ValueSuffix(optionUnit));
}

std::string GetOptionDetailShort(float optionValue, float bonusValue, int optionUnit) {
  if (optionValue == -1) return {};
  if (bonusValue == 0) return PlainNumber(optionValue) + ValueSuffix(optionUnit);
  return fmt::format("{:.1f}{}", optionValue + bonusValue, ValueSuffix(optionUnit));
}

OptionText OptionOf(const ItemData& item, int optionIndex) {
  const int option = item.optionTypes[optionIndex];
  const float value = item.optionValues[optionIndex], bonus = item.optionBonusValues[optionIndex];
  if (option == -1 || value == -1) return {};
  OptionText text;
  text.name = IsLegacy(item) ? GetOptionName(item.itemType, item.itemClass, option)
                             : Lang::Get().ItemOptionNameNew(option);
  text.picture = IsLegacy(item) ? GetOptionOldIcon(item.itemType, item.itemClass, option)
                                : engine::Picture(OptionPicture(option));
  if (GrowsWithPlayer(item, option)) {
    const float growth =
        static_cast<float>(PlayerProgress::Instance().userLevel * (item.rareness + 1)) * 0.25f;
    text.value = fmt::format("{:.1f}(+{:.1f})", value + bonus + growth, bonus + growth);
    text.shortValue = GroupedNumber(std::lrint(value + bonus + growth));
  } else {
    text.value = GetOptionDetail(value, bonus, item.optionUnits[optionIndex]);
    text.shortValue = GetOptionDetailShort(value, bonus, item.optionUnits[optionIndex]);
  }
  return text;
}

CardFace CardFaceOfKind(int itemClass, int rareness) {
  const RelicKind* relic = FindRelicKind(itemClass);
  const int heroType = relic ? relic->heroType : HeroTypeOf(itemClass);
  const Colour rareColour = RareColor(rareness);
  return {.picture = RewardManager::Instance()->NewItemImage(itemClass),
          .frameColour = rareColour,
          .stars = rareness + 1,
          .badge = heroType == kAnyHero ? engine::Picture() : engine::Picture(PictureOfHeroType(heroType)),
          .isSingleColourIcon = true,
          .background = rareColour,
          .iconColour = rareColour.Lighter(0.5f)};
}

CardFace CardFaceOf(const ItemData& item) {
  if (item.itemType == kStoneSlot) return CardFaceOfStone(item.itemClass, item.rareness);
  CardFace face = CardFaceOfKind(item.itemClass, item.rareness);
  face.text = std::to_string(item.itemLevel);
  if (IsLegacy(item)) {
    face.picture = LegacyItemPicture(item.itemType, item.itemClass);
    face.badge = PictureOfHeroType(item.itemClass);  // the class of a legacy item is a hero type
  }
  return face;
}

CardFace CardFaceOf(const Reward& reward) {
  if (reward.kind == RewardKind::Item) return CardFaceOfKind(reward.which, reward.rareness);
  if (reward.kind == RewardKind::GuardianStone) return CardFaceOfStone(reward.which, reward.rareness);
  const bool isPortrait = reward.kind == RewardKind::Soul || reward.kind == RewardKind::HeroCards;
  return {.picture = PictureOf(reward), .frameColour = ColourOf(reward), .isSingleColourIcon = !isPortrait};
}

std::string AmountOf(const Reward& reward) {
  if (reward.kind != RewardKind::GameSpeedDays) return GroupedNumber(reward.amount);
  const Lang& lang = Lang::Get();
  // A1 to A30: "1 day" to "30 days".
  switch (reward.amount) {
    case 1:
      return lang.A1();
    case 3:
      return lang.A3();
    case 7:
      return lang.A7();
    case 30:
      return lang.A30();
    default:
      return lang.Day(static_cast<int>(reward.amount));
  }
}

CardFace CardFaceWithAmount(const Reward& reward) {
  CardFace face = CardFaceOf(reward);
  if (reward.amount > 1 || reward.kind == RewardKind::GameSpeedDays)
    face.text += (face.text.empty() ? "" : " x") + AmountOf(reward);
  return face;
}

// Returns the name of an item option. For armor and damage stones, this isn't StoneKind::option, but another
// option with the same name.
std::string StoneOptionTitle(int kind) {
  constexpr int kOptions[kStoneKinds] = {12, 16, 1, 15, 0, 4};
  return Lang::Get().ItemOptionNameNew(kOptions[kind]);
}

std::string StoneOptionValue(int kind, int grade) {
  const StoneKind& stone = StoneKindOf(kind);
  return fmt::format("{}{}", stone.value(grade), GetOptionUnit(stone.option) ? "%" : "");
}

CardFace CardFaceOfStone(int kind, int grade) {
  return {.picture = StoneKindOf(kind).picture,
          .frameColour = StoneRareColor(grade),
          .text = GetStoneGrade(grade),
          .isSingleColourIcon = true,
          .background = StoneRareColor(grade),
          .iconColour = StoneColour(kind)};
}

}  // namespace drask
