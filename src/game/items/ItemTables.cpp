#include "game/items/ItemTables.h"

#include "engine/object/World.h"
#include "engine/storage/Log.h"
#include "game/core/HeroKinds.h"

namespace drask {
namespace {

// The numbers of the options; their names are texts of the language catalogue.
enum Option {
  kDamage,
  kCritical,
  kAttackSpeed,
  kStealHp,
  kPenetration,
  kRange,
  kHeal,
  kManaSaving,
  kCoolDown,
  kMithrilPerHit,
  kExpPerHit,
  kHealth,
  kArmor,
  kSpeed,
  kDamagePercent,
  kCriticalDamage,
  kHealthPercent,
  kArmorPercent,
  kDamageReduction,
  kPenetrationPercent,
  kSkillDamage,
  kIgnoredDamageReduction,
  kCount
};

struct OptionDisplay {
  int unit;  // 1: the option's values are in percent; 0: they are plain numbers
  const char* picture;
};
constexpr OptionDisplay kOptions[] = {
    {0, "crossed-swords"},  {1, "bullseye"},       {1, "wingfoot"},       {0, "bleeding-heart"},
    {0, "broadhead-arrow"}, {0, "archery-target"}, {1, "healing"},        {1, "water-drop"},
    {1, "hourglass"},       {0, "crystal-shine"},  {0, "graduate-cap"},   {0, "hearts"},
    {0, "checked-shield"},  {1, "sprint"},         {1, "crossed-swords"}, {1, "pierced-heart"},
    {1, "hearts"},          {1, "checked-shield"}, {1, "shield-reflect"}, {1, "broadhead-arrow"},
    {1, "fire-spell-cast"}, {1, "broken-shield"},
};

// Values of the main option.
constexpr OptionRoll kWeaponDamage{kDamage, {{{12, 24}, {48, 100}, {288, 350}, {650, 999}}}};
constexpr OptionRoll kMainHealth{kHealth, {{{100, 150}, {500, 600}, {1000, 1200}, {2000, 2300}}}};
constexpr OptionRoll kMainArmor{kArmor, {{{4, 5}, {18, 20}, {36, 40}, {54, 60}}}};
constexpr OptionRoll kMainPenetration{kPenetration, {{{2, 5}, {6, 9}, {10, 15}, {20, 30}}}};
constexpr OptionRoll kMainCritical{kCritical, {{{7, 9}, {10, 12}, {14, 18}, {20, 25}}}};

// Values of the second option.
constexpr OptionRoll kSecondDamage{kDamage, {{{6, 10}, {24, 40}, {144, 180}, {300, 550}}}};
constexpr OptionRoll kSecondCritical{kCritical, {{{3, 4}, {5, 6}, {7, 9}, {10, 13}}}};
constexpr OptionRoll kSecondAttackSpeed{kAttackSpeed, {{{5, 7}, {8, 10}, {13, 15}, {18, 20}}}};
constexpr OptionRoll kSecondStealHp{kStealHp, {{{16, 18}, {20, 25}, {40, 45}, {60, 70}}}};
constexpr OptionRoll kSecondPenetration{kPenetration, {{{1, 2}, {3, 4}, {5, 7}, {10, 15}}}};
constexpr OptionRoll kSecondRange{kRange, {{{3, 5}, {7, 10}, {15, 20}, {25, 30}}}};
constexpr OptionRoll kBookHeal{kHeal, {{{8, 10}, {16, 20}, {25, 30}, {50, 60}}}};
constexpr OptionRoll kHelmHeal{kHeal, {{{8, 10}, {16, 20}, {25, 30}, {36, 40}}}};
constexpr OptionRoll kSecondManaSaving{kManaSaving, {{{4, 5}, {8, 10}, {13, 15}, {18, 20}}}};
constexpr OptionRoll kSecondCoolDown{kCoolDown, {{{3, 4}, {6, 8}, {10, 12}, {15, 17}}}};
constexpr OptionRoll kWeaponMithril{kMithrilPerHit, {{{8, 10}, {18, 20}, {28, 30}, {38, 40}}}};
constexpr OptionRoll kAccessoryMithril{kMithrilPerHit, {{{8, 11}, {18, 20}, {28, 30}, {38, 40}}}};
constexpr OptionRoll kWeaponExp{kExpPerHit, {{{8, 10}, {18, 20}, {38, 45}, {70, 100}}}};
constexpr OptionRoll kAccessoryExp{kExpPerHit, {{{8, 11}, {18, 20}, {38, 45}, {70, 100}}}};
constexpr OptionRoll kSecondArmor{kArmor, {{{2, 3}, {9, 10}, {18, 20}, {35, 40}}}};
constexpr OptionRoll kSecondHealth{kHealth, {{{100, 150}, {200, 250}, {600, 700}, {1500, 1600}}}};
constexpr OptionRoll kSecondSpeed{kSpeed, {{{4, 5}, {7, 8}, {11, 12}, {18, 20}}}};

constexpr ItemKind kItems[] = {
    {100, kWeaponDamage, kSecondDamage, "broadsword"},
    {101, kWeaponDamage, kSecondCritical, "flanged-mace"},
    {102, kWeaponDamage, kSecondAttackSpeed, "broad-dagger"},
    {103, kWeaponDamage, kSecondStealHp, "bloody-sword"},
    {104, kWeaponDamage, kSecondPenetration, "battle-axe"},
    {200, kWeaponDamage, kSecondDamage, "bow-arrow"},
    {201, kWeaponDamage, kSecondCritical, "crossbow"},
    {202, kWeaponDamage, kSecondAttackSpeed, "pocket-bow"},
    {203, kWeaponDamage, kSecondRange, "high-shot"},
    {204, kWeaponDamage, kSecondPenetration, "heavy-arrow"},
    {300, kWeaponDamage, kBookHeal, "white-book"},
    {301, kWeaponDamage, kSecondDamage, "spell-book"},
    {302, kWeaponDamage, kSecondCritical, "orb-wand"},
    {303, kWeaponDamage, kSecondManaSaving, "crystal-wand"},
    {304, kWeaponDamage, kSecondCoolDown, "skull-staff"},
    {305, kWeaponDamage, kSecondRange, "magnifying-glass"},
    {400, kWeaponDamage, kWeaponMithril, "winged-scepter"},
    {401, kWeaponDamage, kWeaponExp, "secret-book"},
    {500, kMainHealth, kSecondDamage, "horned-helm"},
    {501, kMainArmor, kSecondArmor, "templar-shield"},
    {502, kMainArmor, kSecondHealth, "breastplate"},
    {503, kMainArmor, kHelmHeal, "visored-helm"},
    {504, kMainArmor, kSecondCoolDown, "gauntlet"},
    {505, kMainHealth, kSecondSpeed, "metal-boot"},
    {600, kMainPenetration, kSecondDamage, "bracers"},
    {601, kMainPenetration, kSecondManaSaving, "emerald-necklace"},
    {602, kMainPenetration, kSecondCoolDown, "hood"},
    {700, kMainCritical, kSecondDamage, "shoulder-armor"},
    {701, kMainCritical, kSecondCoolDown, "robe"},
    {702, kMainCritical, kSecondManaSaving, "ring"},
    {703, kMainCritical, kSecondAttackSpeed, "diamond-ring"},
    {800, kMainCritical, kAccessoryMithril, "gem-pendant"},
    {801, kMainCritical, kAccessoryExp, "bracer"},
};

constexpr int kTanker = HeroKind::Tanker, kArcher = HeroKind::Archer, kMage = HeroKind::Mage;

// clang-format off
constexpr RelicKind kRelicKinds[] = {
    {1000, kWeaponSlot, kTanker, "rune-sword",
     {{{kDamagePercent, {30, 34}}, {kCritical, {11, 14}}, {kCriticalDamage, {50, 60}}}}},
    {1001, kWeaponSlot, kTanker, "thor-hammer",
     {{{kDamagePercent, {40, 44}}, {kCriticalDamage, {65, 69}}, {kCritical, {20, 24}}}}},
    {1002, kWeaponSlot, kTanker, "magic-axe",
     {{{kDamagePercent, {30, 34}}, {kDamagePercent, {7, 8}}, {kAttackSpeed, {19, 23}}}}},
    {1003, kAccessorySlot, kTanker, "warlord-helmet",
     {{{kHealthPercent, {20, 24}}, {kHealth, {4500, 5000}}, {kArmor, {65, 74}}}}},
    {1004, kAccessorySlot, kTanker, "skull-shield",
     {{{kArmorPercent, {25, 28}}, {kArmor, {44, 49}}, {kHealth, {3000, 4000}}}}},
    {1005, kAccessorySlot, kTanker, "spiked-shoulder-armor",
     {{{kHealthPercent, {12, 14}}, {kArmorPercent, {12, 14}}, {kDamageReduction, {15, 20}}}}},
    {1006, kWeaponSlot, kArcher, "flaming-arrow",
     {{{kDamagePercent, {30, 34}}, {kCritical, {11, 14}}, {kCriticalDamage, {50, 60}}}}},
    {1007, kWeaponSlot, kArcher, "frozen-arrow",
     {{{kDamagePercent, {35, 39}}, {kAttackSpeed, {24, 28}}, {kCritical, {15, 19}}}}},
    {1008, kAccessorySlot, kArcher, "skull-ring",
     {{{kAttackSpeed, {52, 56}}, {kDamage, {700, 800}}, {kPenetrationPercent, {25, 29}}}}},
    {1009, kAccessorySlot, kArcher, "tribal-pendant",
     {{{kAttackSpeed, {52, 56}}, {kDamage, {350, 580}}, {kCritical, {11, 14}}}}},
    {1010, kWeaponSlot, kMage, "wizard-staff",
     {{{kDamagePercent, {30, 34}}, {kCritical, {11, 14}}, {kSkillDamage, {100, 120}}}}},
    {1011, kWeaponSlot, kMage, "time-trap",
     {{{kDamagePercent, {35, 39}}, {kAttackSpeed, {24, 29}}, {kCoolDown, {19, 23}}}}},
    {1012, kWeaponSlot, kMage, "gem-necklace",
     {{{kDamagePercent, {30, 34}}, {kRange, {27, 32}}, {kCriticalDamage, {50, 60}}}}},
    {1013, kAccessorySlot, kMage, "pope-crown",
     {{{kHeal, {75, 81}}, {kAttackSpeed, {24, 28}}, {kRange, {30, 34}}}}},
    {1014, kAccessorySlot, kMage, "crystal-ball",
     {{{kDamagePercent, {30, 34}}, {kCritical, {11, 14}}, {kCoolDown, {16, 18}}}}},
    {1015, kWeaponSlot, kArcher, "cupidon-arrow",
     {{{kDamagePercent, {40, 45}}, {kStealHp, {85, 90}}, {kPenetrationPercent, {27, 31}}}}},
    {1016, kAccessorySlot, kTanker, "centurion-helmet",
     {{{kHealthPercent, {12, 14}}, {kDamageReduction, {15, 20}}, {kStealHp, {76, 84}}}}},
    {1017, kWeaponSlot, kArcher, "lightning-bow",
     {{{kDamagePercent, {35, 40}}, {kPenetrationPercent, {22, 26}}, {kCriticalDamage, {55, 65}}}}},
    {1018, kWeaponSlot, kMage, "lunar-wand",
     {{{kDamagePercent, {35, 40}}, {kDamage, {400, 630}}, {kSkillDamage, {110, 130}}}}},
    {1019, kWeaponSlot, kTanker, "relic-blade",
     {{{kDamagePercent, {60, 63}}, {kDamagePercent, {30, 33}}, {kIgnoredDamageReduction, {40, 44}}}}},
    {1020, kAccessorySlot, kTanker, "roman-shield",
     {{{kHealthPercent, {50, 53}}, {kArmorPercent, {80, 83}}, {kDamageReduction, {30, 34}}}}},
    {1021, kWeaponSlot, kArcher, "barbed-arrow",
     {{{kDamagePercent, {60, 63}}, {kDamagePercent, {35, 39}}, {kIgnoredDamageReduction, {50, 53}}}}},
    {1022, kAccessorySlot, kArcher, "power-ring",
     {{{kDamagePercent, {50, 53}}, {kPenetrationPercent, {40, 43}}, {kDamageReduction, {40, 43}}}}},
    {1023, kWeaponSlot, kMage, "evil-book",
     {{{kDamagePercent, {60, 63}}, {kSkillDamage, {50, 53}}, {kIgnoredDamageReduction, {55, 59}}}}},
    {1024, kAccessorySlot, kMage, "laurel-crown",
     {{{kDamagePercent, {50, 53}}, {kDamagePercent, {30, 33}}, {kDamageReduction, {35, 39}}}}},
};
// clang-format on
static_assert(std::size(kRelicKinds) == kRelics);
static_assert(std::ranges::is_sorted(kItems, {}, &ItemKind::itemClass) &&
                  std::ranges::is_sorted(kRelicKinds, {}, &RelicKind::itemClass),
              "The rows must be in the order of their classes.");

int RoundedUp(float value) { return static_cast<int>(std::ceil(value)); }
int Square(int value) { return value * value; }
int ValueOfCriticalAndDamageStones(int grade) {
  return RoundedUp(1.5f * static_cast<float>(Square(grade + 1)) + 1.5f);
}

const StoneKind kStones[kStoneKinds] = {
    {kArmorPercent, [](int g) { return Square(g + 2) + 5 * g + 6; }, "saphir"},
    {kHealthPercent, [](int g) { return Square(g + 2) + 3 * g + 3; }, "emerald"},
    {kCritical, ValueOfCriticalAndDamageStones, "fire-gem"},
    {kCriticalDamage,
     [](int g) {
       return RoundedUp(static_cast<float>(7 * g + 7) + 1.5f * static_cast<float>(Square(g + 4)) - 19);
     },
     "crystal-cluster"},
    {kDamagePercent, ValueOfCriticalAndDamageStones, "rupee"},
    {kPenetration, [](int g) { return 10 * Square(g + 1) + 10; }, "crystal-growth"},
};

// What the third option may be, for the item classes below `belowClass`. The first row that fits counts.
struct ThirdPool {
  int itemType, belowClass;
  std::span<const int> options;
};
constexpr int kSwordThird[] = {kDamage,      kCritical, kAttackSpeed, kStealHp,
                               kPenetration, kHeal,     kManaSaving,  kCoolDown};
constexpr int kBowThird[] = {kDamage,      kCritical, kAttackSpeed, kStealHp,
                             kPenetration, kRange,    kManaSaving,  kCoolDown};
constexpr int kStaffThird[] = {kHeal,        kDamage, kCritical,   kAttackSpeed, kStealHp,
                               kPenetration, kRange,  kManaSaving, kCoolDown};
constexpr int kAnyHeroWeaponThird[] = {kDamage,      kCritical,      kAttackSpeed, kStealHp,
                                       kPenetration, kRange,         kHeal,        kManaSaving,
                                       kCoolDown,    kMithrilPerHit, kExpPerHit,   kHealth};
constexpr int kTankerThird[] = {kDamage,   kCritical, kAttackSpeed, kStealHp, kPenetration, kManaSaving,
                                kCoolDown, kHeal,     kHealth,      kArmor,   kSpeed};
constexpr int kArcherThird[] = {kDamage, kCritical,   kAttackSpeed, kStealHp, kPenetration,
                                kRange,  kManaSaving, kCoolDown,    kHealth,  kArmor};
constexpr int kMageThird[] = {kHeal,  kDamage,     kCritical, kAttackSpeed, kStealHp, kPenetration,
                              kRange, kManaSaving, kCoolDown, kHealth,      kArmor,   kSpeed};
constexpr int kAnyHeroAccessoryThird[] = {kDamage,    kCritical, kAttackSpeed, kStealHp,  kPenetration,
                                          kRange,     kHeal,     kManaSaving,  kCoolDown, kMithrilPerHit,
                                          kExpPerHit, kHealth,   kArmor,       kSpeed};
constexpr ThirdPool kThirdPools[] = {
    {kWeaponSlot, 200, kSwordThird},     {kWeaponSlot, 300, kBowThird},
    {kWeaponSlot, 400, kStaffThird},     {kWeaponSlot, 500, kAnyHeroWeaponThird},
    {kAccessorySlot, 600, kTankerThird}, {kAccessorySlot, 700, kArcherThird},
    {kAccessorySlot, 800, kMageThird},   {kAccessorySlot, 900, kAnyHeroAccessoryThird},
};
// The ranges of the third option's value: for each `Option` up to kSpeed, one for legendary and one for
// mythic items.
constexpr Range kThirdValues[][2] = {
    {{144, 180}, {300, 550}}, {{7, 9}, {10, 12}},   {{13, 15}, {18, 20}},  {{40, 45}, {60, 70}},
    {{5, 7}, {10, 15}},       {{15, 20}, {25, 30}}, {{25, 30}, {36, 40}},  {{13, 15}, {18, 20}},
    {{10, 12}, {15, 17}},     {{28, 30}, {38, 40}}, {{38, 45}, {70, 100}}, {{600, 700}, {1500, 1600}},
    {{18, 20}, {35, 40}},     {{11, 12}, {18, 20}},
};

// What a level adds to the main option: normal, unique, legendary, mythic, relic. Zero: that rareness has no
// such main option.
struct MainOptionGrowth {
  int option;
  float perLevel[5];
};
constexpr MainOptionGrowth kMainOptionGrowth[] = {
    {kDamage, {2, 5, 10, 20, 24}},
    {kCritical, {0.1f, 0.2f, 0.3f, 0.4f, 0}},
    {kAttackSpeed, {0, 0, 0, 0, 0.3f}},
    {kPenetration, {0.25f, 0.5f, 0.75f, 1, 0}},
    {kHeal, {0, 0, 0, 0, 0.4f}},
    {kHealth, {20, 35, 50, 80, 0}},
    {kArmor, {0.75f, 1.25f, 1.75f, 2.25f, 0}},
    {kDamagePercent, {0, 0, 0, 0, 0.15f}},
    {kHealthPercent, {0, 0, 0, 0, 0.1f}},
    {kArmorPercent, {0, 0, 0, 0, 1}},
};
// What a level adds to the second and third option: a row for each value of `Option`, the columns as above.
constexpr float kOtherOptionGrowth[][5] = {
    {1, 2, 5, 10, 12},
    {0.05f, 0.1f, 0.15f, 0.2f, 0.22f},
    {0.1f, 0.2f, 0.3f, 0.4f, 0.45f},
    {3, 5, 7, 12, 14},
    {0.1f, 0.2f, 0.3f, 0.4f, 0},
    {0.5f, 0.7f, 0.9f, 1, 1.2f},
    {0.3f, 0.45f, 0.6f, 1, 0},
    {0.1f, 0.15f, 0.2f, 0.25f, 0},
    {0.1f, 0.15f, 0.2f, 0.25f, 0.25f},
    {0.25f, 0.5f, 0.75f, 1, 0},
    {1, 2, 3, 4, 0},
    {20, 40, 80, 100, 110},
    {0.25f, 0.5f, 0.75f, 1, 1.1f},
    {0.1f, 0.15f, 0.2f, 0.25f, 0.25f},
    {0, 0, 0, 0, 0.1f},
    {0, 0, 0, 0, 0.5f},
    {0, 0, 0, 0, 0},
    {0, 0, 0, 0, 0.5f},
    {0, 0, 0, 0, 0.1f},
    {0, 0, 0, 0, 0.4f},
    {0, 0, 0, 0, 0.5f},
    {0, 0, 0, 0, 0},
};
static_assert(kCount == kOptionKinds && std::size(kOptions) == kOptionKinds &&
                  std::size(kOtherOptionGrowth) == kOptionKinds,
              "Every option needs a row in both tables.");

// Options of the legacy items. The numbers are `low`, `high` and `perLevel`: see LegacyOption.
constexpr LegacyOption kLegacyDamage{2, 10, 0.1f, "crossed-swords"},
    kLegacyPenetration{2, 10, 0.1f, "broadhead-arrow"};
constexpr LegacyOption kLegacyBossDamage{5, 15, 0.2f, "crowned-skull"},
    kLegacyBuildingDamage{5, 15, 0.2f, "stone-tower"};
constexpr LegacyOption kLegacyFlyerDamage{5, 15, 0.2f, "bat-wing"},
    kLegacyGroundDamage{5, 15, 0.2f, "boot-prints"};
constexpr LegacyOption kLegacySpeed{2, 5, 0.1f, "sprint"}, kLegacyAttackSpeed{2, 5, 0.1f, "wingfoot"};
constexpr LegacyOption kLegacyMithril{0, 30, 4, "crystal-shine"}, kLegacyExp{0, 50, 10, "graduate-cap"};
constexpr LegacyOption kLegacyStealHp{0, 50, 10, "bleeding-heart"}, kLegacyCastleHp{0, 20, 10, "castle"};
constexpr LegacyOption kLegacyCoolDown{2, 10, 0.1f, "hourglass"}, kLegacyMana{2, 10, 0.1f, "water-drop"};
constexpr LegacyOption kLegacyStealMp{0, 1, 0.25f, "water-drop"}, kLegacyBowStealMp{0, 1, 1, "water-drop"};
constexpr LegacyOption kLegacyArmor{2, 10, 0.1f, "checked-shield"}, kLegacyHealth{5, 10, 0.2f, "hearts"};

constexpr LegacyOption kSword[] = {
    kLegacyDamage, kLegacyPenetration, kLegacyBossDamage, kLegacyBuildingDamage, kLegacyMithril,
    kLegacyExp,    kLegacyStealHp,     kLegacyCoolDown,   kLegacySpeed,          kLegacyAttackSpeed};
constexpr LegacyOption kBow[] = {kLegacyDamage,   kLegacyPenetration, kLegacyBossDamage,  kLegacyAttackSpeed,
                                 kLegacyMithril,  kLegacyExp,         kLegacyFlyerDamage, kLegacyGroundDamage,
                                 kLegacyCastleHp, kLegacyBowStealMp};
constexpr LegacyOption kStaff[] = {
    kLegacyDamage,   kLegacyBossDamage, kLegacyAttackSpeed, kLegacyMithril,      kLegacyExp,
    kLegacyCoolDown, kLegacyMana,       kLegacyFlyerDamage, kLegacyGroundDamage, kLegacyStealMp};
constexpr LegacyOption kHelm[] = {kLegacyArmor, kLegacyHealth,   kLegacyMithril,
                                  kLegacyExp,   kLegacyCoolDown, kLegacyStealHp};
constexpr LegacyOption kGlove[] = {kLegacyAttackSpeed, kLegacyMithril,     kLegacyExp,
                                   kLegacyCoolDown,    kLegacyFlyerDamage, kLegacyGroundDamage};
constexpr LegacyOption kRing[] = {kLegacyMana, kLegacyCoolDown,    kLegacyMithril,
                                  kLegacyExp,  kLegacyFlyerDamage, kLegacyStealMp};

struct LegacyKind {
  std::span<const LegacyOption> options;
  const char* picture;
};
// Weapons, then accessories: each for tankers, archers and mages.
constexpr LegacyKind kLegacyKinds[2][3] = {
    {{kSword, "gladius"}, {kBow, "arrow-cluster"}, {kStaff, "crescent-staff"}},
    {{kHelm, "light-helm"}, {kGlove, "gloves"}, {kRing, "big-diamond-ring"}},
};

const LegacyKind* FindLegacyKind(int itemType, int itemClass) {
  return itemClass < 0 || itemClass > 2 ? nullptr : &kLegacyKinds[itemType != kWeaponSlot][itemClass];
}

template <class Kind>
const Kind* Find(std::span<const Kind> kinds, int itemClass) {
  const auto found = std::ranges::lower_bound(kinds, itemClass, {}, &Kind::itemClass);
  return found != kinds.end() && found->itemClass == itemClass ? &*found : nullptr;
}

}  // namespace

std::span<const ItemKind> ItemKinds() { return kItems; }
std::span<const RelicKind> RelicKinds() { return kRelicKinds; }
const ItemKind* FindItemKind(int itemClass) { return Find(ItemKinds(), itemClass); }
const RelicKind* FindRelicKind(int itemClass) { return Find(RelicKinds(), itemClass); }
const StoneKind& StoneKindOf(int kind) { return kStones[std::clamp(kind, 0, kStoneKinds - 1)]; }

std::span<const int> ThirdOptions(int itemType, int itemClass) {
  for (const ThirdPool& pool : kThirdPools)
    if (pool.itemType == itemType && itemClass < pool.belowClass) return pool.options;
  return {};
}

Range ThirdOptionRange(int rareness, int option) {
  return option < 0 || option >= static_cast<int>(std::size(kThirdValues))
             ? Range{}
             : kThirdValues[option][rareness == kMythicRareness];
}

std::span<const LegacyOption> LegacyOptions(int itemType, int itemClass) {
  const LegacyKind* kind = FindLegacyKind(itemType, itemClass);
  return kind ? kind->options : std::span<const LegacyOption>();
}

const char* LegacyItemPicture(int itemType, int itemClass) {
  const LegacyKind* kind = FindLegacyKind(itemType, itemClass);
  return kind ? kind->picture : "";
}

float ItemOptionTerm(int rareness, int option, int optionIndex) {
  if (rareness < 0 || rareness > kRelicRareness) return 0;
  if (optionIndex == 0) {
    const auto* growth = std::ranges::find(kMainOptionGrowth, option, &MainOptionGrowth::option);
    const float perLevel = growth == std::end(kMainOptionGrowth) ? 0 : growth->perLevel[rareness];
    if (perLevel == 0) engine::Log("Option {} is no main option of rareness {}.", option, rareness);
    return perLevel;
  }
  const bool isKnown = (optionIndex == 1 || optionIndex == 2) && option >= 0 && option < kOptionKinds;
  return isKnown ? kOtherOptionGrowth[option][rareness] : 0;
}

int GetOptionUnit(int option) { return option < 0 || option >= kOptionKinds ? 0 : kOptions[option].unit; }
const char* OptionPicture(int option) {
  return option < 0 || option >= kOptionKinds ? "" : kOptions[option].picture;
}

int HeroTypeOf(int itemClass) {
  constexpr int kByHundreds[] = {-1, kTanker, kArcher, kMage, kAnyHero, kTanker, kArcher, kMage, kAnyHero};
  const int hundreds = itemClass / 100;
  return itemClass < 0 || hundreds >= static_cast<int>(std::size(kByHundreds)) ? -1 : kByHundreds[hundreds];
}

int GetRandomItemClass(int itemType) {
  const auto firstAccessory = std::ranges::find(kItems, kAccessorySlot, &ItemKind::Slot);
  const auto weapons = static_cast<int>(firstAccessory - kItems);
  const int accessories = static_cast<int>(std::size(kItems)) - weapons;
  engine::Random& random = engine::World::Current().random;
  return kItems[itemType == kWeaponSlot ? random.Int(weapons) : weapons + random.Int(accessories)].itemClass;
}

}  // namespace drask
