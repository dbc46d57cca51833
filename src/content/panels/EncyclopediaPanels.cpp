// The encyclopedia: a list of enemies and summoned units with details of the chosen one, and the page of
// rewards.
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/EncyclopediaEntries.h"
#include "content/panels/Panels.h"
#include "engine/ui/Layout.h"
#include "game/encyclopedia/RewardInfo.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/EdgeButtons.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kBookSize{1220, 664};
constexpr float kPageTop = 116, kPageHeight = 532, kBookListWidth = 676, kBookDetailsWidth = 488;

struct IconCaption {
  Picture picture;
  Colour colour;
  TranslatedText::Text text;
};

Label& BuildValueRow(Object& card, size_t index, const IconCaption& caption) {
  Object& sunkenBox =
      kit::SunkenBox(card, place::Box(16, 252 + static_cast<float>(index) * 54, kBookDetailsWidth - 32, 50));
  kit::Icon(sunkenBox, "Icon", place::At(place::Left, {10, 0}, {30, 30}), caption.picture, caption.colour);
  Translated(kit::Text(sunkenBox, "Name", place::Fill(50, 2, 240, 2), "", text_size::Normal, Align::Left)
                 .ExpectSeveralLines(),
             caption.text);
  return kit::Text(sunkenBox, "Value", place::Fill(210, 2, 14, 2), "", text_size::Small, Align::Right)
      .ExpectSeveralLines();
}

void BuildBookDetails(Object& card, Encyclopedia& book) {
  Object& frame = kit::Group(card, "Frame", place::Box(16, 14, 164, 164));
  book.frame = &frame.Add<Image>(BoxStyle{Colour(0x6b7fa8), Colour(0x3d4a70), /*corner=*/16, /*border=*/4,
                                          kit::palette::Frame, /*shadow=*/6});
  book.MonThumDetail = &kit::Icon(frame, "Portrait", place::Fill(6, 6, 6, 6), "dragon-head").InOwnColours();
  book.MonThumDetail->SetBox({.corner = 10});
  book.MonsterName =
      &kit::Text(card, "MonsterName", place::Box(192, 10, kBookDetailsWidth - 204, 62), "", text_size::Large)
           .ExpectSeveralLines()
           .Outlined();
  Object& classes = kit::Group(card, "Classes", place::Box(192, 74, kBookDetailsWidth - 204, 104));
  classes.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Column, .gap = 4});
  const Colour textColours[] = {kit::palette::Cream, kit::palette::Sky, kit::palette::Bad};
  for (size_t i = 0; i < book.Class.size(); ++i)
    book.Class[i] = &kit::Text(classes, "Class", place::At(place::Middle, {0, 0}, {270, 30}), "",
                               text_size::Normal, Align::Middle, textColours[i])
                         .Outlined();
  book.MonDes = &kit::Text(card, "MonDes", place::Box(20, 182, kBookDetailsWidth - 40, 66), "",
                           text_size::Small, Align::Middle, kit::palette::Muted)
                     .ExpectSeveralLines();
  Label** const values[] = {&book.AtkValue, &book.AsValue, &book.ArValue, &book.HpValue, &book.ArmorValue};
  // Item options 0, 2, 11 and 12 are damage, attack speed, health and armor.
  const IconCaption captions[] = {
      {"crossed-swords", kit::palette::Bad, [](const Lang& lang) { return lang.ItemOptionNameNew(0); }},
      {"wingfoot", kit::palette::Gold, [](const Lang& lang) { return lang.ItemOptionNameNew(2); }},
      {"archery-target", kit::palette::Sky, &Lang::AttackRange},
      {"hearts", kit::palette::Good, [](const Lang& lang) { return lang.ItemOptionNameNew(11); }},
      {"checked-shield", kit::palette::Cream, [](const Lang& lang) { return lang.ItemOptionNameNew(12); }}};
  for (size_t i = 0; i < std::size(values); ++i) *values[i] = &BuildValueRow(card, i, captions[i]);
}

// The game modes on the left, the rewards of the chosen one on the right.
void BuildBookRewards(Object& page) {
  const IconCaption modes[RewardInfo::kModes] = {
      {"castle", kit::palette::Cream, &Lang::NomalDefense},
      {"infinity", kit::palette::Cream, &Lang::InfiDefense},
      {"village", kit::palette::Cream, &Lang::TownDefense},
      {"dungeon-gate", kit::palette::Cream, &Lang::Dungeon},
      {"castle-ruins", kit::palette::Cream, &Lang::ConquerMode},
      {"scales", kit::palette::Cream, [](const Lang& lang) { return lang.DungeonName(2); }},
  };
  const IconCaption rewards[RewardInfo::kRewards] = {
      {"crystal-shine", Colour(0x8fd4f5)}, {"cut-diamond", Colour(0xff8fc4)},
      {"rune-stone", Colour(0xd79bff)},    {"card-joker", Colour(0xf4c34f)},
      {"gems", Colour(0x8fe07a)},          {"chest", Colour(0xff7d6b)},
      {"ticket", Colour(0xf4c34f)},        {"relic-blade", Colour(0xff9a5c)},
  };
  auto& info = page.Add<RewardInfo>();
  Object& sunkenBox = kit::SunkenBox(page, place::Box(0, 0, 400, kPageHeight));
  Object& column = kit::Group(sunkenBox, "Modes", place::Fill(12, 12, 12, 12));
  column.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Column, .gap = 12, .align = place::Top});
  for (int mode = 0; mode < RewardInfo::kModes; ++mode) {
    Button& button = kit::IconTextButton(column, fmt::format("RewardsOf{}", mode),
                                         place::At(place::Middle, {0, 0}, {376, 70}), modes[mode].picture, "",
                                         kit::ButtonColour::Quiet);
    button.isTab = true;
    info.ModeBtn[mode] = &Translated(button, modes[mode].text);
  }
  Object& card = kit::RaisedBox(page, place::Box(416, 0, 764, kPageHeight));
  Translated(kit::Text(card, "Title", place::Box(24, 20, 716, 44), "", text_size::Large), &Lang::ListRewards);
  Object& row = kit::Group(card, "Goods", place::Box(24, 90, 716, 140));
  row.Add<Layout>(Layout::Plan{.gap = 24});
  for (int reward = 0; reward < RewardInfo::kRewards; ++reward) {
    info.RewardBtn[reward] =
        &kit::IconButton(row, fmt::format("Good{}", reward), place::At(place::Middle, {0, 0}, {130, 130}),
                         rewards[reward].picture, kit::ButtonColour::Quiet);
    info.RewardBtn[reward]->object->FindChild("Icon")->Get<Image>()->SetColour(rewards[reward].colour);
  }
  info.ToolTipText =
      &kit::Text(card, "Origin", place::Box(40, 260, 684, 230), "", text_size::Large).ExpectSeveralLines();
}

}  // namespace

void BuildEncyclopedia(Object& canvas) {
  const kit::PanelParts parts =
      kit::Panel(canvas, "Encyclopedia", kBookSize, " ");  // placeholder for the title
  auto& book = parts.root->Add<Encyclopedia>();
  book.closeBtn = parts.close;
  Translated(*parts.title, &Lang::Encyc);
  Object& body = *parts.body;
  const TranslatedText::Text captions[Encyclopedia::Tabs] = {&Lang::Monster, &Lang::RewardsInfo,
                                                             &Lang::SummonedUnit};
  for (int tab = 0; tab < Encyclopedia::Tabs; ++tab) {
    Button& button = kit::TextButton(body, fmt::format("BookTab{}", tab),
                                     place::Box(20 + static_cast<float>(tab) * 394, 62, 388, 46), "",
                                     kit::ButtonColour::Quiet);
    button.isTab = true;
    book.tabs[tab] = &Translated(button, captions[tab]);
  }

  Object& page = kit::Group(body, "Beings", place::Box(20, kPageTop, kBookSize.x - 40, kPageHeight));
  book.MonsterInfoPanel = &page;
  std::vector<CardList::Tab> chapterTabs;
  for (const TextRef text : {&Lang::Normal, &Lang::Dungeon, &Lang::Boss})
    chapterTabs.push_back({.caption = text});
  book.list = &BuildCardList(page, "List", place::Box(0, 0, kBookListWidth, kPageHeight),
                             std::move(chapterTabs), {.columns = 7, .card = {86, 96}});
  BuildBookDetails(kit::RaisedBox(page, place::Box(kBookListWidth + 16, 0, kBookDetailsWidth, kPageHeight)),
                   book);
  book.chapters = AllEncyclopediaEntries();

  book.RewardInfoPanel =
      &kit::Group(body, "RewardPage", place::Box(20, kPageTop, kBookSize.x - 40, kPageHeight));
  BuildBookRewards(*book.RewardInfoPanel);
  AddEdgeButton({.name = "BookEntry",
                 .picture = "spell-book",
                 .caption = &Lang::Encyc,
                 .neededFeature = Feature::Encyclopedia,
                 .open = [] { PanelOf<Encyclopedia>()->Open(); }});
}

}  // namespace drask
