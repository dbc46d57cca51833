// The buttons at the edges of the castle view and the town that lead to the game's screens. Who builds a
// screen adds its entry:
//
//   AddEntry({.name = "QuestEntry", .picture = "scroll-quill", .caption = &Lang::Quest,
//             .opens = Feature::Quests, .open = [] { PanelOf<QuestPanel>()->Open(); },
//             .hasNews = [] { return QuestManager::HasPrize(); }});
//
// An entry is hidden until the player has come far enough. News, and nothing else, shows and hides the red
// dots.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "game/core/Unlocks.h"
#include "game/ui/TranslatedText.h"

namespace drask {

struct Entry {
  enum class Side : uint8_t { Left, Right };  // what the player owns; what he can do and win
  enum class View : uint8_t { Both, Castle, Town };

  const char* name;
  engine::Picture picture;
  TranslatedText::Text caption;
  Feature opens = Feature::Always;
  std::function<void()> open;
  std::function<bool()> hasNews{};  // shows a red dot
  Side side = Side::Left;
  View view = View::Both;
  std::function<bool()> isOfUse{};  // hidden while it has nothing to show
};

void AddEntry(Entry entry);

// The red dot of a button behind which something waits.
engine::Object& BuildNewsDot(engine::Object& button);

class Entries : public engine::Component {
 public:
  static Entries* Instance() { return engine::World::Single<Entries>("Entries"); }

  // Where the buttons of each side and view stand, in columns. Set by the builder.
  struct Home {
    engine::Ref<engine::Object> object;
    Entry::Side side;
    Entry::View view;
  };
  std::vector<Home> homes;
  engine::Ref<engine::Object> townNews;  // on the way to the town: something waits that is only there

  void Refresh();  // also runs in the frame after any news

  void OnStart() override;
  void OnFrame() override;

 private:
  friend void AddEntry(Entry entry);
  struct Sign {
    size_t entry, home;
    engine::Ref<engine::Object> button, dot;
  };
  void BuildButton(size_t entry, size_t home);

  std::vector<Entry> entries_;
  std::vector<Sign> signs_;
  bool isStale_ = false;
};

}  // namespace drask
