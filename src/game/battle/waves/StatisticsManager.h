// Counts the damage that the player's units dealt and took in a battle, and shows it on a panel at the end.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"

namespace drask {

// A unit's row in the list of damage dealt or taken.
class StatisticsRow : public engine::Component {
 public:
  engine::Image* portrait = nullptr;
  engine::Slider* bar = nullptr;
  engine::Label* amount = nullptr;
};

class StatisticsManager : public engine::Component {
 public:
  static StatisticsManager* Instance() {
    return engine::World::Single<StatisticsManager>("StatisticsManager");
  }

  // The damage that units dealt and took. The index is the unit's slot: for a hero, his own index; for other
  // allies, 200 to 222. Units that the panel doesn't list share slot 223.
  static constexpr int kSlots = 224, kSlotsForHeroes = 100, kFirstNonHeroSlot = 200, kLastNonHeroSlot = 222;
  std::array<float, kSlots> SumDmg{}, SumDef{};

  void ShowStatistics();
  void SwitchStat(int i);  // 1 shows the damage taken
  void CloseStat();        // also resets the sums

  engine::Ref<engine::Object> StPanel, ContentDmg, ContentDef;
  engine::Ref<engine::ScrollView> DmgScroll, DefScroll;
  engine::Ref<engine::Button> DmgBtn, DefenseBtn;
  engine::Ref<engine::Label> Title, Subtitle;
  const engine::Template* rowTemplate = nullptr;
  std::function<std::string(int slot)> pictureOf;  // the portrait's name

  void OnStart() override;

 private:
  struct Entry {
    int slot;
    float sum;
  };
  static std::vector<Entry> ReadAndResetSums(std::array<float, kSlots>& sums);
  void FillList(engine::Object* content, const std::vector<Entry>& entries);
};

}  // namespace drask
