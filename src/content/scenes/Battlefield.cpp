#include "content/scenes/Battlefield.h"

#include "content/units/TintedEffects.h"
#include "content/units/UnitEffects.h"
#include "content/units/UnitTemplates.h"
#include "content/waves/DayTable.h"
#include "engine/navigation/Navigation.h"

namespace drask {

using namespace engine;

namespace {

// From the town through the gate to the field's end; the castle's walls stand on both sides of the gate.
constexpr NavBox kGround[] = {
    {{-36, -1, -75}, {37, 0, 98}},
    {{-36, 0, -13}, {-3, 8, 0}, false},
    {{3, 0, -13}, {37, 8, 0}, false},
};

constexpr glm::vec3 kSpawnPoints[] = {{-9, 0, 87}, {9, 0, 87}, {0, 0, 86}};

}  // namespace

WaveManager& BuildBattlefield(Object& root) {
  root.world.navigation->Build(kGround);
  content::InstallUnitEffects();

  Object& object = root.AddChild("WaveManager");
  const EnemyBook book{.enemy = [](int kind) { return &content::EnemyTemplate(kind); },
                       .boss = [](int boss) { return &content::BossTemplate(boss); }};
  FillDays(object.Add<WaveData>(), book);
  FillLoop(object.Add<WaveDataLoop>(), book);

  auto& wave = object.Add<WaveManager>();
  wave.SpawnGroundPosition.assign(std::begin(kSpawnPoints), std::end(kSpawnPoints));
  wave.mithrilEff = &content::LeapEffect(Colour(0x6fd8e8));
  wave.diaEff = &content::LeapEffect(Colour(0xff6ab8));
  Object& field = root.AddChild("Battlefield");
  wave.EnemyContainer = field.AddChild("Enemies");
  wave.SummonedContainer = field.AddChild("Summoned");
  wave.SkillEffectContainer = field.AddChild("SkillEffects");
  wave.BackbuildContainer = field.AddChild("Background");
  return wave;
}

}  // namespace drask
