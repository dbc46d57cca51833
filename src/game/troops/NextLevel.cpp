#include "game/troops/NextLevel.h"

#include "game/castle/CastleManager.h"
#include "game/core/Levels.h"
#include "game/core/News.h"
#include "game/core/NumberFormats.h"
#include "game/text/Lang.h"
#include "game/text/Words.h"
#include "game/troops/GrowthSchedule.h"

namespace drask {

using namespace engine;

namespace {

constexpr const char* kPartPictures[] = {"visored-helm", "breastplate", "crossed-swords", "checked-shield",
                                         "horse-head"};  // by TroopPart
constexpr Words kSoldier{"Soldier"}, kBetterGear{"BetterGear"}, kStronger{"Stronger"};

Gain GainOf(const GrowthSchedule& schedule, int level, Picture soldier) {
  for (const Growth& growth : schedule.Step(level)) {
    if (growth.kind == Growth::Kind::Add) return {soldier, "+1 " + kSoldier()};
    if (growth.kind == Growth::Kind::Change)
      return {kPartPictures[static_cast<size_t>(growth.part)], kBetterGear()};
  }
  return {"crossed-swords", kStronger()};
}

}  // namespace

Gain NextGain(Track track) {
  const Levels& levels = Levels::Instance();
  if (track == Track::Wall) return GainOf(CastleTroopGrowth(), levels.castleTroopLevel, "bowman");
  if (track == Track::Field) return GainOf(FrontTroopGrowth(), levels.frontTroopLevel, "swordman");
  const CastleHpMpController& castle = *CastleManager::Instance()->hmController;
  const auto more = castle.MaxHpAt(levels.castleLevel + 1) - castle.MaxHpAt(levels.castleLevel);
  return {"hearts", fmt::format("+{} {}", NumberFormats::DisplayNumberShort(static_cast<uint64_t>(more)),
                                Lang::Get().Health())};
}

void NextLevel::OnCreate() {
  News& news = News::Instance();
  for (Signal<>* told : {&news.upgrades, &news.language}) told->Add(object, [this] { Refresh(); });
}

void NextLevel::Refresh() {
  if (!object->IsActive()) return;
  const Gain gain = NextGain(track_);
  icon_.SetSprite(gain.picture);
  text_.SetText(gain.text);
}

}  // namespace drask
