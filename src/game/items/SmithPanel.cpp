#include "game/items/SmithPanel.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "game/core/GameSignals.h"
#include "game/core/Inventory.h"
#include "game/core/NumberFormats.h"
#include "game/core/OwnedBuildings.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/items/Smith.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kFuseSeconds = 2;
constexpr TextRef kNoFiveEqual{"NoFiveEqual"}, kSeeAllItems{"SeeAllItems"};

const ItemData* StoredItem(int itemIdx) { return Inventory::Instance()->FindItem(itemIdx); }

// The class of a legacy item, from an older save, is the type of the heroes who can wear it.
int HeroTypeOfWearer(const ItemData& item) {
  return item.itemClass < kLegacyClassLimit ? item.itemClass : item.heroType;
}

// The items listed for a fusion: all that can be fused, or with `onlyGroupsOfFive` one item of each kind of
// which there are at least five, the one with the lowest level.
std::vector<int> Combinable(bool onlyGroupsOfFive) {
  std::map<std::pair<int, int>, int> counts;
  std::vector<int> listed;
  for (const ItemData& item : Inventory::Instance()->itemDatas) {
    if (!Smith::CanCombine(item)) continue;
    const int count = ++counts[{item.rareness, item.itemClass}];
    if (!onlyGroupsOfFive) listed.push_back(item.itemIdx);
    else if (count == Smith::kItemsToFuse) listed.push_back(Smith::EqualItems(item).front());
  }
  return listed;
}

}  // namespace

void SmithPanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().itemsChanged);
  RefreshAfter(GameSignals::Instance().upgradesChanged);
  for (int filter = 0; filter < kFilterCount; ++filter)
    filterButtons[filter]->Bind([this, filter] { FilterItemListType(filter); });
  list->items = [this] { return ListedItems(); };
  list->face = [](int itemIdx) {
    const ItemData* item = StoredItem(itemIdx);
    if (!item) return CardFace();  // sold in this frame
    CardFace face = CardFaceOf(*item);
    if (item->heroIdx != -1) face.mark = CardFace::Mark::Ticked;
    return face;
  };
  list->onTab = [this] {
    showsWorn_ = false;
    Refresh();
  };
  list->emptyText = [this]() -> std::string {
    if (!isCombineMode_ || Inventory::Instance()->itemDatas.empty()) return Lang::Get().NoItem();
    const bool hidesItems = onlyGroupsOfFive_ && !Combinable(false).empty();
    return hidesItems ? kNoFiveEqual() + "\n" + kSeeAllItems() : kNoFiveEqual();
  };
  list->onChoose = [this](int itemIdx) { Choose(itemIdx); };
  upgrade->Bind([this] { Smith::Instance().UpgradeItem(selectedIdx_); });
  sell->Bind([this] {
    const ItemData* item = StoredItem(selectedIdx_);
    // In a series of quick clicks, two kinds are ignored: the second click, which may be an accidental double
    // click, and every click on an item that is rarer than the item of the first click.
    if (!item || !sellClickFilter_.AcceptsClick(item->rareness)) return;
    Smith::Instance().SellItem(selectedIdx_);
    Refresh();  // at once: scrolling in this frame would show a card without an item
  });
  buySmithBuildingButton->Bind(
      [] { GameSignals::Instance().buildingPurchaseRequested.Call(building::Smith); });
  modeButton->Bind([this] {
    // The blocker compares the clicked items. This button has none, so the number is always the same.
    if (modeDoubleClickBlocker_.AcceptsClick(/*item=*/0)) SwitchMode();
  });
  fusion.readyToFuseFilter->Bind([this] { ToggleCombineFilter(); });
  fusion.fuse->Bind([this] { Combine(); });
  result.close->Bind([this] { Back(); });
}

void SmithPanel::OnEnable() {
  showsWorn_ = false;
  list->ShowTab(0);  // items of every rareness
  if (list->Shown().empty()) filter_ = kAllItems;
  Panel::OnEnable();
  SoundManager::Instance()->PanelSound(SoundManager::Instance()->SmithPanel, /*volume=*/1);
}

// ---- What is listed

void SmithPanel::FilterItemListType(int typeOption) {
  showsWorn_ = typeOption == kWorn;
  if (!showsWorn_) filter_ = typeOption;
  list->ShowTab(showsWorn_ ? 0 : list->ShownTab());  // worn items of every rareness
  Refresh();
}

std::vector<int> SmithPanel::ListedItems() {
  if (isCombineMode_) return Combinable(onlyGroupsOfFive_);
  std::vector<int> listed;
  for (const ItemData& item : Inventory::Instance()->itemDatas)
    if (PassesFilter(item)) listed.push_back(item.itemIdx);
  return listed;
}

bool SmithPanel::PassesFilter(const ItemData& item) const {
  if (showsWorn_) return item.heroIdx != -1;
  const int heroType = HeroTypeOfWearer(item);
  // The filters from kTankers to kMages are in the order of the hero types.
  const bool fits = filter_ == kAllItems || heroType == kAnyHero || heroType == filter_ - kTankers;
  return fits && (list->ShownTab() == 0 || item.rareness == list->ShownTab() - 1);
}

// ---- What is chosen

void SmithPanel::Choose(int itemIdx) {
  // The button for ten levels is bound to the item chosen before.
  if (std::exchange(selectedIdx_, itemIdx) != itemIdx) Hide(Smith::Instance().ItemLevelupBtn10);
  isCombineMode_ ? ShowFusion() : ShowItem();
}

// If the selected item no longer exists, as after a sale, selects the next one, else the last one.
void SmithPanel::EnsureValidSelection() {
  const std::vector<int>& shownItems = list->Shown();
  if (selectedIdx_ != -1 && StoredItem(selectedIdx_)) return;
  const auto nextItem =
      std::ranges::find_if(shownItems, [this](int itemIdx) { return itemIdx > selectedIdx_; });
  selectedIdx_ = nextItem != shownItems.end() ? *nextItem : shownItems.empty() ? -1 : shownItems.back();
  Hide(Smith::Instance().ItemLevelupBtn10);
}

void SmithPanel::Refresh() {
  const Lang& lang = Lang::Get();
  const bool hasSmith = OwnedBuildings::Instance().Owns(building::Smith);
  title->SetText(hasSmith ? lang.BuildingName(building::Smith) : lang.Inventory());
  engine::Show(buySmithBuildingButton, !hasSmith);
  for (Button* button : {modeButton, upgrade, sell}) engine::Show(button, hasSmith);
  kit::LabelOf(*modeButton)->SetText(isCombineMode_ ? lang.Upgrade() : lang.Transmute());

  for (Button* button : filterButtons) engine::Show(button, !isCombineMode_);
  list->ShowTabs(!isCombineMode_);
  engine::Show(fusion.readyToFuseFilter, isCombineMode_);
  engine::Show(fusion.readyToFuseMark, onlyGroupsOfFive_);
  list->DataChanged();
  if (!showsWorn_) filterButtons[filter_]->Select();
  if (!isCombineMode_) EnsureValidSelection();
  else if (!StoredItem(selectedIdx_)) selectedIdx_ = -1;
  list->Choose(selectedIdx_);

  engine::Show(fusion.page, isCombineMode_);
  isCombineMode_ ? ShowFusion() : ShowItem();
}

Price SmithPanel::UpgradePrice() const {
  const ItemData* item = StoredItem(selectedIdx_);
  const bool canGrow = item && item->itemLevel < Smith::ITEM_MAX_LEVEL;
  return {Currency::Mithril, canGrow ? Smith::UpgradePrice(*item) : 0};
}

void SmithPanel::ShowItem() {
  const ItemData* item = StoredItem(selectedIdx_);
  engine::Show(page, item && !isCombineMode_);
  if (!item) return;
  details->Show(*item);
  const bool isMaxLevel = item->itemLevel >= Smith::ITEM_MAX_LEVEL;
  const auto priceText = [](int price) { return NumberFormats::DisplayNumberShort(price); };
  kit::LabelOf(*upgrade)->SetText(isMaxLevel ? "Lv. MAX" : priceText(Smith::UpgradePrice(*item)));
  upgrade->SetInteractable(!isMaxLevel);
  kit::LabelOf(*sell)->SetText(priceText(Smith::SellPrice(*item)));
}

// ---- Fusion

Price SmithPanel::FusionPrice() const {
  const ItemData* item = StoredItem(selectedIdx_);
  return {Currency::Gem, item ? Smith::GetCombinePrice(item->rareness) : 0};
}

bool SmithPanel::HasEnoughEqualItems() const { return equalCount_ >= Smith::kItemsToFuse; }

void SmithPanel::SwitchMode() {
  SoundManager::Instance()->SPlayUI();
  isCombineMode_ = !isCombineMode_;
  onlyGroupsOfFive_ = true;
  showsWorn_ = false;
  selectedIdx_ = -1;
  list->ShowTab(0);
  Refresh();
}

void SmithPanel::ToggleCombineFilter() {
  onlyGroupsOfFive_ = !onlyGroupsOfFive_;
  list->ShowTab(0);
  Refresh();
}

void SmithPanel::ShowFusion() {
  engine::Show(page, false);
  fusion.info->SetText(Lang::Get().TransmutedTip());
  const ItemData* item = StoredItem(selectedIdx_);
  engine::Show(fusion.preview, item != nullptr);
  fusion.chooseHint->SetText(item ? std::string() : Lang::Get().TransmuteInfo());
  if (!item) {
    for (Card* card : {fusion.itemCard, fusion.resultCard}) card->Show({});
    return;
  }
  ItemData fusedItem = *item;
  fusedItem.rareness++;
  fusedItem.itemLevel = 1;
  fusion.itemCard->Show(CardFaceOf(*item));
  fusion.resultCard->Show(CardFaceOf(fusedItem));
  fusion.name->SetText(NameOf(*item));
  fusion.resultRareness->SetText(GetRareness(fusedItem.rareness));
  fusion.resultRareness->SetColour(RareColor(fusedItem.rareness).Lighter(0.3f));
  equalCount_ = static_cast<int>(Smith::EqualItems(*item).size());
  fusion.equalCount->SetText(fmt::format("{} / {}", equalCount_, Smith::kItemsToFuse));
  fusion.bar->SetValue(std::min(1.0f, static_cast<float>(equalCount_) / Smith::kItemsToFuse));
  kit::LabelOf(*fusion.fuse)->SetText(std::to_string(FusionPrice().amount));
}

void SmithPanel::Combine() {
  const ItemData* item = StoredItem(selectedIdx_);
  if (!item) return;
  const CardFace face = CardFaceOf(*item);
  const int newItemIdx = Smith::Instance().CombineItem(selectedIdx_);
  if (newItemIdx == -1) return;
  selectedIdx_ = -1;
  result.details->Show(*StoredItem(newItemIdx));
  engine::Show(result.page);
  SoundManager::Instance()->PlayShotDelay(SoundManager::Instance()->Fuse, kFuseSeconds);
  Start(ShowMelting(face));
  Refresh();
}

// Five cards circle and come closer until they are one.
Routine SmithPanel::ShowMelting(CardFace face) {
  constexpr float kRadius = 230, kRevolutions = 0.6f;
  Hide(result.detailsPopup);
  engine::Show(result.animation);
  for (Card* card : result.meltingCards) card->Show(face);
  for (float elapsed = 0; elapsed < kFuseSeconds; elapsed += object->world.clock.delta) {
    const float progress = elapsed / kFuseSeconds, radius = kRadius * (1 - progress * progress * progress);
    for (size_t i = 0; i < result.meltingCards.size(); ++i) {
      const float angle =
          (static_cast<float>(i) / static_cast<float>(result.meltingCards.size()) + kRevolutions * progress) *
          glm::two_pi<float>();
      Widget& card = Widget::Of(*result.meltingCards[i]->object);
      card.SetAnimationOffset(radius * glm::vec2(std::sin(angle), std::cos(angle)));
      card.SetZoom(1.1f - 0.3f * progress);
    }
    co_await NextFrame();
  }
  Hide(result.animation);
  engine::Show(result.detailsPopup);
}

void SmithPanel::Back() {
  if (result.page->IsActive()) return Hide(result.page);
  Close();
}

void SmithPanel::OnDisable() {
  Panel::OnDisable();
  isCombineMode_ = false;
  if (result.page) Hide(result.page);
}

}  // namespace drask
