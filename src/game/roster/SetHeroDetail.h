// One hero of the roster: who he is, what he can do and wear, and his place in the party that the player
// lines up. The same sheet serves the castle, the dungeons and the town.
#pragma once

#include "engine/ui/Slider.h"
#include "game/roster/DetailSheet.h"
#include "game/roster/Parties.h"
#include "game/ui/CardList.h"

namespace drask {

class SetHeroDetail : public DetailSheet {
 public:
  struct Plate {
    engine::Image* plate = nullptr;
    engine::Label* text = nullptr;
  };
  struct Skill {
    engine::Object* row = nullptr;
    engine::Image* icon = nullptr;
    engine::Label *name = nullptr, *description = nullptr;
  };

  // Set by the builder.
  const Party* party = &kCastleParty;
  Plate Rareness, Class;
  engine::Label* stars = nullptr;
  engine::Slider* AmountBar = nullptr;  // cards towards the next star
  engine::Label* amount = nullptr;
  engine::Object* cardsFull = nullptr;  // there are enough
  engine::Button* cards = nullptr;      // to where they become stars; none are needed after the last one
  std::array<Skill, 2> skills;
  engine::Object* skillRoom = nullptr;  // they share it by the length of their descriptions
  std::array<Card*, 3> items{};         // weapon, accessory, guardian stone
  engine::Object* content = nullptr;    // hidden while nobody is chosen
  engine::Label* EmptyText = nullptr;

  int Hero() const { return hero_; }  // -1 for nobody
  void UpdateDetailPanel(int heroIdx);
  void UpdateDetailPanel2(int heroIdx);  // after a change: also marks what the items add to critical hits
  void ResetDetailPanel(bool onOff);     // off: nobody is chosen

  void OnCreate() override;

 private:
  void Fill(int heroIdx, uint64_t leastHpRise, bool marksCritical);
  void ShowWho(const HeroData& hero);
  void ShowSkills(const HeroData& hero);
  void ShareSkillRoom();
  void ShowCards(const HeroData& hero);
  void ShowItems(const HeroData& hero);
  void ShowGrowth(const HeroData& hero);
  void ShowStats(uint64_t leastHpRise, bool marksCritical);
  void Arrange();
  void ShowInCollection();
  void LevelUp();

  int hero_ = -1;
};

}  // namespace drask
