// The battle's skill buttons, the mask that lies over the field while a skill is aimed, and the row of buffs.
#pragma once

#include "engine/object/Template.h"
#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/FieldList.h"

namespace drask {

class Lang;

class SkillPanels : public SceneFields<SkillPanels> {
 public:
  static SkillPanels& Instance() { return engine::World::Value<SkillPanels>(); }

  void SkillMaskOn();
  void SkillMaskOff();
  bool isJsRight = false;         // on which side the player wants the stick
  void SwitchJoystick(int mode);  // for a stick on the right (1), as without one, or on the left (0)
  void SkillPanelSet(int i);      // 1 shows the panels while a battle runs, 0 hides them
  void PutAway();                 // the panels and the row of buffs: the battle is over

  // One icon an active buff. The skill keeps the icon to give it back.
  engine::Object* AttacheSkillIcon(const engine::Template* icon);
  engine::Object* AttachePicture(const engine::Picture& picture);  // … an icon that is a picture alone
  void DetacheSkillIcon(engine::Ref<engine::Object> icon);
  void DetacheSkillIconAll();
  const engine::Template *PassiveIcon = nullptr, *SkillButton = nullptr;

  static std::string GetSkillname(int skillIdx);
  static std::string BoldString(std::string_view text);
  bool HasSkills() const;  // somebody on the field can cast one
  void ToggleAutoSkill();
  void ShowAutoSkill();

  // Buttons fill the left panel first, then the second; without a stick, those of tankers lie on the right.
  Field<engine::Object> SkillPanelLeft{this, "SkillPanelLeft"}, SkillPanelLeft2{this, "SkillPanelLeft2"},
      SkillPanelRight{this, "SkillPanelRight"}, SkillIconContainer{this, "SkillIconContainer"},
      SkillMask{this, "SkillMask"};
  Field<engine::Image> AimedIcon{this, "AimedIcon"};  // on the mask: what falls next
  Field<engine::Label> AimedName{this, "AimedName"};
  engine::Ref<engine::Object> SkillIndicator;  // the mark on the ground, under the finger
  Field<engine::Button> AutoSkillBtn{this, "AutoSkillBtn"};
  static std::string AutoSkillText(const Lang& lang);  // "Auto On"
  engine::Picture AutoSkillOnImg{"magic-swirl"}, AutoSkillOffImg{"magic-palm"};
};

}  // namespace drask
