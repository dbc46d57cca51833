#include "game/items/StonePanel.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

constexpr Colour kEnoughColour{0x6ffc03}, kFewColour{0xfff1d6}, kNoneColour{0x8d8499};

void ShowCell(const StonePanel::Cell& cell, const StoneCount& count, int kind, int grade, bool isChosen) {
  CardFace face = CardFaceOfStone(kind, grade);
  face.isDim = count.total == 0;
  if (face.isDim)
    face.frameColour = face.frameColour.Darker(0.45f), face.background = face.background.Darker(0.55f);
  const bool isTopGrade = grade == kStoneGrades - 1;
  face.text =
      isTopGrade ? std::to_string(count.unworn) : fmt::format("{}/{}", count.unworn, kStonesPerFusion);
  cell.card->Show(face, isChosen);
  cell.card->text->SetColour(count.unworn == 0                               ? kNoneColour
                             : count.unworn < kStonesPerFusion || isTopGrade ? kFewColour
                                                                             : kEnoughColour);
  cell.bar->SetValue(std::min(1.0f, static_cast<float>(count.unworn) / kStonesPerFusion));
}

}  // namespace

void StonePanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().itemsChanged);
  for (int kind = 0; kind < kStoneKinds; ++kind)
    for (int grade = 0; grade < kStoneGrades; ++grade)
      cells[kind][grade].card->button->Bind([this, kind, grade] {
        SoundManager::Instance()->SPlayUI();
        UpdateStoneDetail(kind, grade);
      });
  upgrade->Bind([this] { Fuse(); });
  sell->Bind([this] { SellStone(kind_, grade_); });
}

void StonePanel::OnEnable() {
  Panel::OnEnable();
  Hide(effect);
}

void StonePanel::UpdateStoneDetail(int stoneClass, int rareness) {
  kind_ = stoneClass;
  grade_ = rareness;
  Refresh();
}

Price StonePanel::FusionPrice() const { return {Currency::Gem, UpgradeStonePrice(grade_)}; }

void StonePanel::Refresh() {
  const StoneCounts counts = CountStones();
  for (int kind = 0; kind < kStoneKinds; ++kind)
    for (int grade = 0; grade < kStoneGrades; ++grade)
      ShowCell(cells[kind][grade], counts[kind][grade], kind, grade, kind == kind_ && grade == grade_);

  const StoneCount& count = counts[kind_][grade_];
  stone->Show(CardFaceOfStone(kind_, grade_));
  option->SetText(StoneOptionTitle(kind_));
  value->SetText("+" + StoneOptionValue(kind_, grade_));
  totalCount->SetText(std::to_string(count.total));
  unwornCount->SetText(std::to_string(count.unworn));
  heroes->SetText(count.heroes);
  engine::Show(heroesTitle, !count.heroes.empty());
  engine::Show(upgrade, grade_ < kStoneGrades - 1);
  upgrade->SetInteractable(count.total > 0);
  sell->SetInteractable(count.unworn > 0);
  kit::LabelOf(*upgrade)->SetText(std::to_string(UpgradeStonePrice(grade_)));
  kit::LabelOf(*sell)->SetText(NumberFormats::DisplayNumberShort(SellStonePrice(grade_)));
}

void StonePanel::Fuse() {
  if (!UpgradeStone(kind_, grade_)) return;
  Widget::Of(*effect).SetPlacement(Widget::Of(*cells[kind_][grade_ + 1].card->object).GetPlacement());
  engine::Show(effect);
  StopAll();
  Start(DespawnEffect());
}

Routine StonePanel::DespawnEffect() {
  co_await Seconds(1);
  Hide(effect);
}

}  // namespace drask
