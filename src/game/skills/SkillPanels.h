// The battle's skill buttons, the mask over the field while a skill is aimed, and the row of buffs.
#pragma once

#include "engine/object/Template.h"
#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class Lang;

class SkillPanels : public SceneRefs<SkillPanels> {
 public:
  static SkillPanels& Instance() { return engine::World::Value<SkillPanels>(); }

  void SkillMaskOn();
  void SkillMaskOff();
  bool isJsRight = false;  // the player's choice for the joystick's side
  // 1: joystick on the right and skills on the left; 0: the reverse. Without a joystick, it must be 1.
  void SwitchJoystick(int mode);
  void SkillPanelSet(int i);  // 1 shows the panels while a battle runs, 0 hides them
  void HideAll();             // hides the panels and the row of buffs after a battle

  // Adds an icon to the row of buffs.
  engine::Object* AttacheSkillIcon(const engine::Template* icon);
  engine::Object* AddBuffIcon(const engine::Picture& picture);  // the same for an icon with this picture
  void DetacheSkillIcon(engine::Ref<engine::Object> icon);
  void DetacheSkillIconAll();
  const engine::Template *BuffIconTemplate = nullptr, *SkillButton = nullptr;

  static std::string GetSkillname(int skillIdx);
  static std::string BoldString(std::string_view text);
  bool HasSkills() const;  // whether there are skill buttons
  void ToggleAutoSkill();
  void UpdateAutoSkillButton();

  // Skill buttons fill SkillPanelLeft first, then SkillPanelLeft2. Without a joystick, the tankers' buttons
  // are in SkillPanelRight.
  SceneRef<engine::Object> SkillPanelLeft{this, "SkillPanelLeft"}, SkillPanelLeft2{this, "SkillPanelLeft2"},
      SkillPanelRight{this, "SkillPanelRight"}, SkillIconContainer{this, "SkillIconContainer"},
      SkillMask{this, "SkillMask"};
  SceneRef<engine::Image> AimedIcon{this, "AimedIcon"};  // on the mask: the skill that is being aimed
  SceneRef<engine::Label> AimedName{this, "AimedName"};
  engine::Ref<engine::Object> SkillIndicator;  // the mark on the ground where the player aims
  SceneRef<engine::Button> AutoSkillBtn{this, "AutoSkillBtn"};
  static std::string AutoSkillText(const Lang& lang);  // "Auto On" or "Auto Off"
  engine::Picture AutoSkillOnImg{"magic-swirl"}, AutoSkillOffImg{"magic-palm"};
};

}  // namespace drask
