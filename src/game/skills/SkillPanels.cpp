#include "game/skills/SkillPanels.h"

#include "engine/ui/Layout.h"
#include "game/battle/Battles.h"
#include "game/core/GameFlow.h"
#include "game/core/Options.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/stats/SkillTable.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {

// Whether this battle has a joystick, also while it is hidden because a skill is aimed.
bool HasJoystick(const Battles& battles) { return battles.field().hasJoystick; }

}  // namespace

void SkillPanels::SkillMaskOn() {
  Show(SkillMask);
  const Battles& battles = Battles::Instance();
  if (HasJoystick(battles)) Hide(battles.Joystick);
}

void SkillPanels::SkillMaskOff() {
  Hide(SkillMask);
  const Battles& battles = Battles::Instance();
  if (HasJoystick(battles) && battles.isBattleActive()) Show(battles.Joystick);
}

void SkillPanels::SkillPanelSet(int i) {
  if (i == 0) Hide(SkillPanelLeft, SkillPanelLeft2, SkillPanelRight);
  if (i != 1 || !GameFlow::Instance().isGaming) return;
  Show(SkillPanelLeft);
  Show(SkillPanelLeft2);
  Show(SkillPanelRight);
}

void SkillPanels::HideAll() {
  SkillPanelSet(0);
  Hide(SkillIconContainer);
}

Object* SkillPanels::AttacheSkillIcon(const Template* icon) {
  if (!icon || !SkillIconContainer) return nullptr;
  return &World::Current().pool.Spawn(*icon, SkillIconContainer);
}

Object* SkillPanels::AddBuffIcon(const Picture& picture) {
  Object* icon = AttacheSkillIcon(BuffIconTemplate);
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
  UpdateAutoSkillButton();
}

void SkillPanels::UpdateAutoSkillButton() {
  Object* icon = AutoSkillBtn ? AutoSkillBtn->object->FindChild("Icon") : nullptr;
  if (icon)
    icon->Get<Image>()->SetSprite(Options::Instance().isAutoSkillOn ? AutoSkillOnImg : AutoSkillOffImg);
  if (Object* caption = icon ? AutoSkillBtn->object->FindChild("Caption") : nullptr)
    caption->Get<Label>()->SetText(AutoSkillText(Lang::Get()));
}

std::string SkillPanels::AutoSkillText(const Lang& lang) {
  return (Options::Instance().isAutoSkillOn ? TextRef{"AutoCastOn"} : TextRef{"AutoCastOff"})(lang);
}

// ---- Controls for right-handed and left-handed players

void SkillPanels::SwitchJoystick(int mode) {
  constexpr float kEdge = 12, kRowHeight = 100;
  constexpr float kLeftAreaEnd = 0.4f, kRightAreaStart = 0.72f,
                  kAreaHeight = 0.8f;  // the joystick's touch area, as fractions of the screen
  const bool isStickRight = mode != 0;
  const glm::vec2 corner = isStickRight ? place::BottomLeft : place::BottomRight;
  float rowBottom = kEdge;
  for (Object* row : {SkillPanelLeft.Get(), SkillPanelLeft2.Get()}) {
    if (!row) continue;
    Widget& widget = Widget::Of(*row);
    widget.SetPlacement(
        place::At(corner, {isStickRight ? kEdge : -kEdge, rowBottom}, widget.GetPlacement().size));
    if (auto* layout = row->Get<Layout>())
      layout->SetPlan({.gap = 8, .align = isStickRight ? place::Left : place::Right});
    rowBottom += kRowHeight;
  }
  if (Object* stick = Battles::Instance().Joystick)
    Widget::Of(*stick).SetAnchors({isStickRight ? kRightAreaStart : 0, 0},
                                  {isStickRight ? 1 : kLeftAreaEnd, kAreaHeight});
}

}  // namespace drask
