#include "content/town/Garrison.h"

#include "content/buildings/Blocks.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/town/Statues.h"
#include "content/town/TownShapes.h"
#include "engine/look/Drawable.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Selectable.h"
#include "game/battle/Battles.h"
#include "game/battle/TdManager.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/core/GameConstants.h"
#include "game/core/OwnedBuildings.h"
#include "game/modes/StatuePanel.h"
#include "game/modes/TownDefensePanel.h"
#include "game/roster/SideParties.h"
#include "game/town/Scarecrow.h"
#include "game/views/Views.h"

namespace content {
namespace {

using namespace engine;
using drask::GameConstants;

// The statues of the god (in the middle), of fire, lightning and water.
constexpr glm::vec3 kStatuePositions[drask::kStatues] = {{0, 0, -52}, {0, 0, -40}, {0, 0, -70}, {18, 0, -54}};
// Where enemies appear: not towards +x, where the camera is.
constexpr glm::vec3 kEnemySpawnPoints[] = {{-27, 0, -62}, {-29, 0, -57}, {-26, 0, -46}, {-18, 0, -77},
                                           {-4, 0, -78},  {9, 0, -76},   {-10, 0, -29}, {6, 0, -27}};
constexpr float kPartyRadius = 6, kGuardRadius = 9, kGuardStartRadius = 12;
constexpr glm::vec3 kGuardHousePosition{-21, 0, -36.5f}, kScarecrowPosition{-19, 0, -60.4f};

glm::vec3 OnRing(float radius, float degrees) {
  const float radians = glm::radians(degrees);
  return GameConstants::townCenterPos + radius * glm::vec3(std::sin(radians), 0, std::cos(radians));
}

void SetUnitPositions() {
  drask::TdManager& defense = *drask::TdManager::Instance();
  for (size_t i = 0; i < defense.tdPositions.size(); ++i) {
    const float degrees = 60.0f * static_cast<float>(i);
    defense.tdPositions[i] = {OnRing(kPartyRadius, degrees),
                              glm::angleAxis(glm::radians(degrees), glm::vec3(0, 1, 0))};
  }
  defense.TGroundSpawnPosition.assign(std::begin(kEnemySpawnPoints), std::end(kEnemySpawnPoints));
  // The town's defenders are spawned at scale 2. Half the scale here makes them as tall as at the castle.
  drask::FieldUnits::Instance().TownGuardContainer->SetLocalScale(0.5f);
  auto& parties = drask::SideParties::Instance();
  for (int guard = 0; guard < drask::kGuardKinds; ++guard) {
    const float degrees = 36 + 72.0f * static_cast<float>(guard);
    parties.townTroopPos.push_back(OnRing(kGuardStartRadius, degrees));
    parties.townTroopPosDest.push_back(OnRing(kGuardRadius, degrees));
  }
}

Object& AddTappable(Object& town, const char* name, const glm::vec3& position, const glm::vec3& size,
                    std::function<void()> onTap) {
  Object& object = town.AddChild(name);
  object.SetLocalPosition(position);
  object.Add<Collider>().AsBox(size, {0, size.y / 2, 0});
  object.Add<Selectable>().onSelect.Add(std::move(onTap));
  return object;
}

// The statues are shown only between town battles: in a battle, copies of them fight.
bool IsTownAtPeace() {
  return drask::Battles::Instance().field().party != drask::Battlefield::Party::TownDefenders;
}

void AddStatues(Object& town) {
  drask::TdManager& defense = *drask::TdManager::Instance();
  defense.TdBuildingContainer = town.AddChild("FightingStatues");
  for (int i = 0; i < drask::kStatues; ++i) {
    defense.statues[i] = &StatueTemplate(i);
    defense.statuePos[i] = kStatuePositions[i];
    Object& statue = AddTappable(town, "GuardianStatue", kStatuePositions[i], {2.8f, 5, 2.8f},
                                 [i] { drask::PanelOf<drask::StatuePanel>()->UpdateStatuePanel(i); });
    statue.Add<Model>(StatueModel(i));
    // StatuePanel shows a hit point bar over the statue. These stats determine the bar's position and size.
    statue.Add<drask::StatController>(drask::UnitRegistry::StatsOf(StatueTemplate(i)));
    defense.guardianStatue[i] = statue;
    Object& cameraPose = statue.AddChild("View");
    cameraPose.SetPosition(kStatuePositions[i] + glm::vec3(-5.5f, 9.5f, 19));
    cameraPose.LookAt(kStatuePositions[i] + glm::vec3(-5.5f, 2.4f, 0));
    defense.statueCam[i] = cameraPose;
    drask::AddVisibilityRule(
        {statue, drask::in_view::Everywhere, drask::Feature::TownDefense, IsTownAtPeace});
  }
}

Shape GuardHouse() {
  const Style style{.roof = Colour(0x3f6fa8), .flag = Colour(0xf0bd48)};
  return House(style, {4.4f, 4.6f, 3.6f}, /*seed=*/5) +
         RoundTower(style, 1.2f, 6.2f).Move({-2.4f, 0, -1.2f}) +
         Palisade(style, 2, 1.2f).Move({-1.4f, 0, 3}) + Palisade(style, 1.3f, 1.2f).Move({2.2f, 0, 3}) +
         Flag(style, 3).Move({-2.8f, 0, 2.2f});
}

// ---- The scarecrow

const AnimatorPlan& ScarecrowMotion() {
  static const AnimatorPlan plan{.triggers = {"Click"},
                                 .states = {{.name = "Idle", .length = 2.4f, .loops = true},
                                            {.name = "Skill", .length = 1, .nextState = "Idle"}},
                                 .transitions = {{"", "Skill", "Click"}}};
  return plan;
}

void AddScarecrow(Object& town) {
  constexpr int kGolath = 65;  // the hidden hero: kHiddenHero in HeroCards.h
  constexpr Colour kStraw(0xe0bf5a), kRags(0x8a5d36);
  static const Template golath{"hidden hero", [](Object& hero) {
                                 BuildFigure(hero, HeroLooks()[kGolath]);
                                 hero.SetLocalScale(1.6f);
                               }};
  Object& scarecrow = town.AddChild("Scarecrow");
  scarecrow.SetLocalPosition(kScarecrowPosition);
  scarecrow.SetLocalRotation(glm::angleAxis(glm::radians(-24.0f), glm::vec3(0, 1, 0)));
  BuildFigure(scarecrow, {.name = "Scarecrow",
                          .hat = Hat::WizardHat,
                          .face = Face::Mask,
                          .weapon = Weapon::None,
                          .cloth = kRags,
                          .armor = kStraw,
                          .trim = kStraw,
                          .skin = kStraw,
                          .hair = kStraw,
                          .sleeves = kRags.Lighter(0.2f),
                          .size = 1.2f});
  scarecrow.Add<Animator>(ScarecrowMotion());
  scarecrow.Add<Collider>().AsBox({2, 3.2f, 2}, {0, 1.6f, 0});
  scarecrow.Add<Selectable>();
  scarecrow.Add<drask::Scarecrow>().Golath = &golath;
}

}  // namespace

void BuildGarrison(Object& town) {
  SetUnitPositions();
  AddStatues(town);
  Object& house = AddTappable(town, "TdBuilding", kGuardHousePosition, {7, 6, 6}, [] {
    if (IsTownAtPeace()) drask::PanelOf<drask::TownDefensePanel>()->Open();
  });
  house.SetLocalRotation(glm::angleAxis(glm::radians(24.0f), glm::vec3(0, 1, 0)));
  house.Add<Model>(MeshLibrary::Declare("guard house", GuardHouse));
  drask::AddVisibilityRule({house, drask::in_view::Everywhere, drask::Feature::TownDefense});
  AddScarecrow(town);
}

std::vector<NavBox> TownGround() {
  constexpr float kHouseHalfSize = 2.6f, kFountainHalfSize = 1.8f;
  std::vector<NavBox> ground{{{-38, -1, -80}, {38, 0, -16}}};
  const auto cut = [&](const glm::vec3& position, float halfSize) {
    ground.push_back({position - glm::vec3(halfSize, 0.5f, halfSize),
                      position + glm::vec3(halfSize, 8, halfSize), /*walkable=*/false});
  };
  cut({0, 0, -57}, kFountainHalfSize);
  cut(kGuardHousePosition, kHouseHalfSize);
  const auto& buildings = drask::OwnedBuildings::Instance();
  // `buildingData` is empty until a game is loaded.
  for (int i = 0; i < std::ssize(buildings.buildingData.Items()); ++i)
    if (buildings.Owns(i) && buildings.Buildings[i]) cut(buildings.Buildings[i]->Position(), kHouseHalfSize);
  return ground;
}

}  // namespace content
