#include "game/intro/TutoSelectHeroPanelBase.h"

#include "engine/object/Show.h"
#include "game/boxes/HeroCards.h"
#include "game/core/GameSignals.h"
#include "game/core/Roster.h"
#include "game/intro/TutorialManager.h"
#include "game/items/RewardManager.h"
#include "game/skills/ActiveSkill.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"
#include "game/ui/CardList.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

struct Starter {
  int hero;
  int weapon = 0, accessory = 0;  // item classes; 0: the hero can't be chosen
};
constexpr std::array<Starter, TutoSelectHeroPanelBase::kSlots> kStarters{
    {{43, 200, 600}, {50, 301, 700}, {49, 301, 700}, {21}}};

HeroData& StarterRecord(int slot) { return Roster::Instance().heroDatas.Items()[kStarters[slot].hero]; }

}  // namespace

int TutoSelectHeroPanelBase::HeroOf(int slot) { return kStarters[slot].hero; }
bool TutoSelectHeroPanelBase::IsOffered(int slot) { return kStarters[slot].weapon != 0; }

void TutoSelectHeroPanelBase::OnCreate() {
  Panel::OnCreate();
  for (int i = 0; i < kSlots; ++i)
    slots[i].button->Bind([this, i] {
      SoundManager::Instance()->SHeroPosion();
      UpdateDetailPanel(i);
    });
  SelectComplete->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    const Lang& lang = Lang::Get();
    const std::string question =
        fmt::format("{}\n{}", lang.HeroName(HeroOf(selectedSlot_)), lang.ConfirmSummonHero());
    Dialogs::Instance().PopOkCancelPanel(lang.ConfirmSelect(), question, [this] { Confirm(); });
  });
}

void TutoSelectHeroPanelBase::OnEnable() {
  Panel::OnEnable();
  ShowPedestals(true);
}

void TutoSelectHeroPanelBase::OnDisable() {
  Panel::OnDisable();
  if (World::Exists() && !World::Current().IsQuitting()) ShowPedestals(false);
}

void TutoSelectHeroPanelBase::OnFrame() {
  Panel::OnFrame();
  FitCamera();  // the player may drag the window's edge
}

// Adapts the camera to the window's height, so that the names stay below their heroes.
void TutoSelectHeroPanelBase::FitCamera() {
  constexpr float kFov = glm::radians(40.0f);
  const float heightScale = Interface::Instance()->CanvasSize().y / Interface::kMinCanvasSize.y;
  if (HeroCardCamera)
    HeroCardCamera->fieldOfView = glm::degrees(2 * std::atan(heightScale * std::tan(kFov / 2)));
}

void TutoSelectHeroPanelBase::ShowPedestals(bool isShown) {
  FitCamera();
  Show(heroHall, isShown);
  if (HeroCardCamera) HeroCardCamera->SetEnabled(isShown);
  if (Camera* main = CameraViews::Instance().MainCamera) main->SetEnabled(!isShown);
  const Hud& hud = Hud::Instance();
  for (Canvas* canvas : {hud.CanvasDefaultUI.Get(), hud.HPBarCanvas.Get()})
    if (canvas) canvas->SetEnabled(!isShown);
}

void TutoSelectHeroPanelBase::Refresh() {
  for (int i = 0; i < kSlots; ++i) {
    const HeroData& hero = StarterRecord(i);
    slots[i].name->SetText(Lang::Get().HeroName(hero.heroIdx));
    slots[i].rareness->SetText(RarenessName(hero.rareness));
    slots[i].rareness->SetColour(ColourOfRareness(hero.rareness).Lighter(0.35f));
    slots[i].heroClass->SetText(ClassName(hero.heroType));
  }
  UpdateDetailPanel(selectedSlot_);
}

void TutoSelectHeroPanelBase::UpdateDetailPanel(int idx) {
  selectedSlot_ = idx;
  for (int i = 0; i < kSlots; ++i) {
    Show(slots[i].glowingRings, i == idx);
    Show(slots[i].selectImage, i == idx);
    if (slots[i].figure) slots[i].figure->Play(i == idx ? "Skill" : "Idle");
  }
  Show(details, idx >= 0);
  Show(advice, idx < 0);
  Show(SelectComplete, idx >= 0 && IsOffered(idx));
  if (idx < 0) return;
  Show(whereToFindHero, !IsOffered(idx));
  const Lang& lang = Lang::Get();
  const HeroData& hero = StarterRecord(idx);
  const int skill = hero.skills[0];
  const ActiveSkill* activeSkill = FindActiveSkill(skill);
  HeroStory->SetText(lang.HeroStory(hero.heroIdx));
  SkillName->SetText(lang.SkillName(skill));
  SkillDescription->SetText(lang.SkillDescription(skill, hero.heroIdx));
  SkillIcon->SetSprite(activeSkill ? activeSkill->icon : "magic-swirl");
}

void TutoSelectHeroPanelBase::Confirm() {
  if (selectedSlot_ < 0 || !IsOffered(selectedSlot_)) return;
  const Starter& starter = kStarters[selectedSlot_];
  StarterRecord(selectedSlot_).isHave = true;
  RewardManager& items = *RewardManager::Instance();
  items.GenerateItemNew(/*type=*/0, /*rare=*/0, starter.weapon);
  items.GenerateItemNew(/*type=*/1, /*rare=*/0, starter.accessory);
  TutorialManager& lessons = *TutorialManager::Instance();
  lessons.ChoosedHeroIdx = starter.hero;
  lessons.TutorialStep = TutorialManager::kSkill;
  lessons.ChooseHeroComplete = true;
  GameSignals::Instance().heroesChanged.Call();
  Close();
}

}  // namespace drask
