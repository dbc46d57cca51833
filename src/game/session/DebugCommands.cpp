#include "game/session/DebugCommands.h"

#include "game/core/GameConstants.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"
#include "game/market/DailyRewards.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/LevelUps.h"

namespace drask {
namespace {

engine::Random& RandomSource() { return engine::World::Current().random; }
RewardManager& Rewards() { return *RewardManager::Instance(); }

template <class F>
void ForEachHero(F&& change) {
  for (HeroData& hero : Roster::Instance().heroDatas) change(hero);
}

void GodMode() {
  constexpr int kGodModeLevel = 9999;
  ForEachHero([](HeroData& hero) { hero.level = kGodModeLevel, hero.star = GameConstants::MAX_HERO_STAR; });
  PlayerProgress& levels = PlayerProgress::Instance();
  Wallet& wallet = Wallet::Instance();
  levels.frontTroopLevel = levels.castleTroopLevel = levels.castleLevel = kGodModeLevel;
  CastleDeck& castleDeck = CastleDeck::Instance();
  castleDeck.isGetSSoul.fill(true);
  castleDeck.isGetSImpling = true;
  levels.sSoulTroopLevel.fill(kMaxSoulLevel);
  levels.sSoulTroopLevel4 = kMaxSoulLevel;
  wallet.SetGem(99'999);
  wallet.SetMithril(1e11f);
}

struct Command {
  std::string_view name;
  void (*run)(int value);
};
constexpr Command kCommands[] = {
    {"GenerateNewItemDebug",
     [](int) { Rewards().GenerateItemNew(kWeaponSlot, /*rare=*/2, GetRandomItemClass(kWeaponSlot)); }},
    // One of the relics that are not found in the fortress.
    {"GenerateRelicDebug",
     [](int) {
       const int type = RandomSource().Int(2);
       Rewards().GenerateRelic(type, kRelicRareness, RandomSource().Int(kFirstRelic, 1019));
     }},
    {"GenerateStoneDebug",
     [](int) {
       const int kind = RandomSource().Int(kStoneKinds);
       Rewards().GenerateStone(kind, RandomSource().Int(3));
     }},
    {"GetAllHeroDebug", [](int) { ForEachHero([](HeroData& hero) { hero.isHave = true; }); }},
    {"GodModeDebug", [](int) { GodMode(); }},
    {"SetHeroLevelDebug", [](int level) { ForEachHero([&](HeroData& hero) { hero.level = level; }); }},
    {"SetHeroStarDebug", [](int star) { ForEachHero([&](HeroData& hero) { hero.star = star; }); }},
    // Moves the clock of the daily reward ahead.
    {"DailyHours",
     [](int hours) {
       DailyRewards::Instance()->debugTime += hours;
       DailyRewards::Instance()->CheckRewards();
     }},
    // Items of all kinds, to see the panels with contents.
    {"FillBag",
     [](int amount) {
       for (int i = 0; i < amount; i++) {
         const int type = RandomSource().Int(2);
         Rewards().GenerateItemNew(type, RandomSource().Int(4), GetRandomItemClass(type));
         Rewards().GenerateStone(RandomSource().Int(kStoneKinds), std::min(RandomSource().Int(kStoneGrades),
                                                                           RandomSource().Int(kStoneGrades)));
       }
       for (const RelicKind& relic : RelicKinds())
         Rewards().GenerateRelic(relic.slot, kRelicRareness, relic.itemClass);
     }},
};

}  // namespace

bool RunDebugCommand(std::string_view name, int value) {
  const auto* command = std::ranges::find(kCommands, name, &Command::name);
  if (command == std::end(kCommands)) return false;
  command->run(value);
  return true;
}

}  // namespace drask
