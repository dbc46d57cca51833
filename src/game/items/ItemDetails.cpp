#include "game/items/ItemDetails.h"

#include "engine/object/Show.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/items/Smith.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

void Fill(const ItemDetails::Plate& plate, Colour colour, const std::string& text) {
  engine::Show(plate.box, !text.empty());
  BoxStyle box = plate.box->Box();
  box.top = colour.Darker(0.45f), box.bottom = colour.Darker(0.6f), box.borderColour = colour;
  plate.box->SetBox(box);
  plate.text->SetText(text);
}

std::string LevelOf(const ItemData& item) {
  if (item.itemType == kStoneSlot) return {};  // guardian stones have no levels
  return item.itemLevel >= Smith::ITEM_MAX_LEVEL ? "Lv. MAX" : fmt::format("Lv. {}", item.itemLevel);
}

}  // namespace

void ShowOptionIcons(const ItemOptionIcons& icons, const ItemData* item) {
  for (int index = 0; index < static_cast<int>(icons.size()); ++index) {
    const OptionText text = item ? OptionOf(*item, index) : OptionText();
    engine::Show(icons[index].picture, !text.value.empty());
    icons[index].picture->SetSprite(text.picture);
    if (icons[index].value) icons[index].value->SetText(text.shortValue);
  }
}

void ItemDetails::Show(const ItemData& item) {
  const bool isStone = item.itemType == kStoneSlot;
  CardFace face = CardFaceOf(item);
  if (!isStone) face.text.clear();  // the level is shown beside the card
  card->Show(face);
  name->SetText(NameOf(item));
  level->SetText(LevelOf(item));
  description->SetText(DescriptionOf(item));
  if (isStone) Fill(rareness, StoneRareColor(item.rareness), GetStoneGrade(item.rareness));
  else Fill(rareness, RareColor(item.rareness), GetRareness(item.rareness));
  // The class of a legacy item, from an older save, is the type of the heroes who can wear it.
  const int heroType = item.itemClass < kLegacyClassLimit ? item.itemClass : item.heroType;
  Fill(heroClass, ClassColor(heroType), isStone ? std::string() : GetClass(heroType));
  wearer->SetText(item.heroIdx == -1 ? std::string() : Lang::Get().HeroName(item.heroIdx));
  engine::Show(wearer->object->Parent(), item.heroIdx != -1);

  for (int index = 0; index < static_cast<int>(options.size()); ++index) {
    const OptionText text = OptionOf(item, index);
    const Option& row = options[index];
    engine::Show(row.row, !text.value.empty());
    row.picture->SetSprite(text.picture);
    row.name->SetText(text.name);
    row.value->SetText(text.value);
  }
  engine::Show(extraOptionsHeading, !OptionOf(item, 1).value.empty());
}

}  // namespace drask
