#include "game/skills/SkillPanels.h"

#include "engine/ui/Layout.h"
#include "game/battle/Battles.h"
#include "game/core/GameFlow.h"
#include "game/core/Options.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/stats/SkillTable.h"
#include "game/text/Lang.h"
#include "game/text/Words.h"

namespace drask {

using namespace engine;

namespace {

// While a skill is aimed the finger must not steer.
bool HasStick(const Battles& battles) { return battles.field().isSteered; }

}  // namespace

void SkillPanels::SkillMaskOn() {
  Show(SkillMask);
  const Battles& battles = Battles::Instance();
  if (HasStick(battles)) Hide(battles.Joystick);
}

void SkillPanels::SkillMaskOff() {
  Hide(SkillMask);
  const Battles& battles = Battles::Instance();
  if (HasStick(battles) && battles.isFighting()) Show(battles.Joystick);
}

void SkillPanels::SkillPanelSet(int i) {
  if (i == 0) Hide(SkillPanelLeft, SkillPanelLeft2, SkillPanelRight);
  if (i != 1 || !GameFlow::Instance().isGaming) return;
  Show(SkillPanelLeft);
  Show(SkillPanelLeft2);
  Show(SkillPanelRight);
}

Object* SkillPanels::AttacheSkillIcon(const Template* icon) {
  if (!icon || !SkillIconContainer) return nullptr;
  return &World::Current().pool.Spawn(*icon, SkillIconContainer);
}

Object* SkillPanels::AttachePicture(const Picture& picture) {
  Object* icon = AttacheSkillIcon(PassiveIcon);
  if (icon) icon->FindChild("Icon")->Get<Image>()->SetSprite(picture);
  return icon;
}

void SkillPanels::DetacheSkillIcon(Ref<Object> icon) { World::Current().pool.Despawn(icon); }

void SkillPanels::DetacheSkillIconAll() {
  if (SkillIconContainer) World::Current().pool.DespawnChildren(*SkillIconContainer);
}

std::string SkillPanels::GetSkillname(int skillIdx) {
  if (skillIdx < 0 || skillIdx >= kSkillCount) return fmt::format("Unknown SkillName: {}", skillIdx);
  return Lang::Get().SkillName(skillIdx);
}

std::string SkillPanels::BoldString(std::string_view text) { return Lang::BoldString(text); }

bool SkillPanels::HasSkills() const {
  return std::ranges::any_of(std::array{SkillPanelLeft.Get(), SkillPanelLeft2.Get(), SkillPanelRight.Get()},
                             [](const Object* panel) { return panel && !panel->Children().empty(); });
}

void SkillPanels::ToggleAutoSkill() {
  Options& options = Options::Instance();
  AutoSkillHelper* helper = AutoSkillHelper::Instance();
  options.isAutoSkillOn = !options.isAutoSkillOn;
  options.isAutoSkillOn ? helper->AutoSkillOn() : helper->AutoSkillOff();
  ShowAutoSkill();
}

void SkillPanels::ShowAutoSkill() {
  Object* icon = AutoSkillBtn ? AutoSkillBtn->object->FindChild("Icon") : nullptr;
  if (icon)
    icon->Get<Image>()->SetSprite(Options::Instance().isAutoSkillOn ? AutoSkillOnImg : AutoSkillOffImg);
  if (Object* caption = icon ? AutoSkillBtn->object->FindChild("Caption") : nullptr)
    caption->Get<Label>()->SetText(AutoSkillText(Lang::Get()));
}

std::string SkillPanels::AutoSkillText(const Lang& lang) {
  return (Options::Instance().isAutoSkillOn ? Words{"AutoCastOn"} : Words{"AutoCastOff"})(lang);
}

// ---- Controls for the right or the left hand

namespace {

struct MenuPlace {
  glm::vec2 anchor, position;
  glm::vec2 align;
  float radius, from, until;  // of the arc, in degrees
};

constexpr MenuPlace kInCorner{{0, 0}, {114, 118}, place::Middle, 420, 90, 0};
constexpr MenuPlace kInCornerSmall{{0, 0}, {121, 120}, place::Middle, 200, 90, 0};
constexpr MenuPlace kAcross{{1, 0}, {-134, 141}, place::TopLeft, 420, 184, 91.3f};
constexpr MenuPlace kAcrossSmall{{1, 0}, {-108, 120}, place::TopLeft, 185, 185, 93};

void Put(Object* object, glm::vec2 anchor, glm::vec2 position) {
  if (!object) return;
  Widget& widget = Widget::Of(*object);
  widget.SetAnchors(anchor, anchor);
  widget.SetPosition(position);
}

void Put(Object* menu, const MenuPlace& place) {
  if (!menu) return;
  Put(menu, place.anchor, place.position);
  if (auto* layout = menu->Get<Layout>())
    layout->SetPlan({.way = Layout::Way::Ring,
                     .align = place.align,
                     .radius = place.radius,
                     .from = place.from,
                     .until = place.until});
}

}  // namespace

void SkillPanels::SwitchJoystick(int mode) {
  if (mode != 0 && mode != 1) return;
  const bool isRight = mode == 1;
  Put(SkillPanelLeft, isRight ? kInCorner : kAcross);
  Put(SkillPanelLeft2, isRight ? kInCornerSmall : kAcrossSmall);
  Put(SkillPanelRight, isRight ? kAcross : kInCorner);

  const glm::vec2 anchor{isRight ? 1 : 0, 0};
  const float side = isRight ? -1.0f : 1.0f;
  Object* stick = Battles::Instance().Joystick;
  Put(stick, anchor, {side * 363, 287.3f});
  if (stick) Put(stick->Child(1), anchor, {side * 200, 200});
}

}  // namespace drask
