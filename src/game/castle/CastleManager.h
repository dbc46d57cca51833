// The castle: its stats by level, its bars, its slow recovery in battle, its look, and its fall.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/World.h"
#include "game/castle/CastleHpMpController.h"
#include "game/castle/CastleLook.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace drask {

class CastleManager : public engine::Component {
 public:
  static CastleManager* Instance() { return engine::World::Single<CastleManager>("CastleManager"); }

  static constexpr float regenTerm = 7;  // seconds

  CastleHpMpController* hmController = nullptr;
  float hpRegenSpeed = 0, mpRegenSpeed = 0;  // points every `regenTerm` seconds

  // Set by the scene.
  engine::Ref<engine::Slider> hpbar, mpbar;
  engine::Ref<engine::Label> HpText, MpText;
  engine::Ref<engine::Object> CastleContainer;  // holds the model; sinks into the ground after a defeat
  engine::Ref<engine::Animator> Gate;
  engine::Ref<engine::Animator> HpAnim, MpAnim;  // of the two bars

  void calculateCastleStat();  // from the levels; also restores hit points and mana
  void UpdateCastleStat() { calculateCastleStat(); }
  void ResetHpMp() { hmController->ResetHpMp(); }
  void CastleHPbar();  // shows the current hit points
  void CastleMPbar();  // shows the current mana
  static std::string DisplayNumberShort2(uint64_t number);

  void RegenerateHpMp();  // hit points and mana
  void RegenerateMp();    // only mana, for battles away from the castle
  void StopRegenHpMpCoroutine();

  void WarnOfLowHp();  // also hides the button that changes the view
  void SinkCastle();
  void StopSinkCastle();
  void ResetCastlePosition();

  // The effects of potions: for the castle's hit points, for its mana, and for the units' hit points.
  std::array<const engine::Template*, 3> PotionParticle{};
  void ShowPotionEffect(size_t kind);  // an index of PotionParticle

  // The castle's present appearance; its model is built from it.
  CastleLook look;
  int castleCameraLevel = 0;
  void InitCastle(int castleLevel);
  void CastleLevelDesigner3(int castleLevel);               // after a level-up, with building dust
  void CastleLevelDesingerVideo();                          // shows all levels in a row, for recordings
  std::array<const engine::Template*, 7> UpgradeEffects{};  // building dust, by CastleArea
  void SetGateOpen(bool isOpen);

  void OnCreate() override;
  void OnStart() override;

 private:
  engine::Routine _Regenerate(bool withHp);
  engine::Routine _SinkCastle();
  engine::Routine castleLevelDesingerVideo();

  std::vector<engine::Ref<engine::Object>> levelUpDust_;  // removed when new dust appears
  engine::RoutineHandle regenHpMpCoroutine_, regenMpCoroutine_, video_;
};

}  // namespace drask
