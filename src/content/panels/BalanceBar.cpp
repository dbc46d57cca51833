#include "content/panels/BalanceBar.h"

#include "content/panels/Captions.h"
#include "engine/ui/Layout.h"
#include "game/core/News.h"
#include "game/core/NumberFormats.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kPill{140, 36};

// Follows the wallet while it shows.
class BalanceBar : public Component {
 public:
  struct Balance {
    Currency currency;
    Label* amount;
  };
  std::vector<Balance> balances;

  void OnCreate() override {
    News::Instance().balances.Add(object, [this] {
      if (object->IsActive()) Write();
    });
  }
  void OnEnable() override { Write(); }

 private:
  void Write() {
    for (const Balance& balance : balances)
      balance.amount->SetText(
          NumberFormats::DisplayMithrilFormat(static_cast<float>(BalanceOf(balance.currency))));
  }
};

Colour HueOf(Currency currency) {
  constexpr std::array kHues{Colour(0x8fd4f5), Colour(0xff8fc4), Colour(0xc79bff), kit::hue::Good,
                             kit::hue::Gold};
  return kHues[std::min(static_cast<size_t>(currency), kHues.size() - 1)];
}

}  // namespace

Object& BuildBalanceBar(Object& sheet, const Placement& where, std::initializer_list<Currency> currencies) {
  Object& row = kit::Group(sheet, "Balances", where);
  row.Add<Layout>(Layout::Plan{.way = Layout::Way::Row, .gap = 8, .align = place::Right});
  auto& bar = row.Add<BalanceBar>();
  for (const Currency currency : currencies) {
    Object& pill = kit::Group(row, "Balance", place::At(place::Middle, {0, 0}, kPill));
    pill.Add<Image>(kPlate).Untouchable();
    kit::Icon(pill, "Icon", place::At(place::Left, {7, 0}, {24, 24}), PictureOf(currency), HueOf(currency));
    bar.balances.push_back(
        {currency, &kit::Text(pill, "Amount", place::Fill(34, 3, 10, 3), "", text_size::Normal, Align::Right)
                        .Outlined()});
  }
  return row;
}

}  // namespace drask
