// The buttons at the edges of the castle view and the town that lead to the game's screens. The builder of a
// screen adds its entry:
//
//   AddEntry({.name = "QuestEntry", .picture = "scroll-quill", .caption = &Lang::Quest,
//             .neededFeature = Feature::Quests, .open = [] { PanelOf<QuestPanel>()->Open(); },
//             .hasNews = [] { return QuestManager::HasRewardToClaim(); }});
//
// An entry is hidden until its feature opens. The red dots are updated after signals of GameSignals only.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "game/core/Unlocks.h"
#include "game/ui/TranslatedText.h"

namespace drask {

struct Entry {
  enum class Side : uint8_t { Left, Right };  // left: what the player owns; right: what to do and win
  enum class View : uint8_t { Both, Castle, Town };

  const char* name;
  engine::Picture picture;
  TranslatedText::Text caption;
  Feature neededFeature = Feature::Always;
  std::function<void()> open;
  std::function<bool()> hasNews{};  // shows a red dot
  Side side = Side::Left;
  View view = View::Both;
  std::function<bool()> hasContent{};  // while this returns false, the entry is hidden
};

void AddEntry(Entry entry);

// Adds a red dot to a button, which says that something waits there.
engine::Object& BuildNewsDot(engine::Object& button);

class Entries : public engine::Component {
 public:
  static Entries* Instance() { return engine::World::Single<Entries>("Entries"); }

  // The area for the buttons of one side and view. Set by the builder.
  struct EntryColumn {
    engine::Ref<engine::Object> object;
    Entry::Side side;
    Entry::View view;
  };
  std::vector<EntryColumn> columns;
  // The red dot on the button to the town, shown while an entry of the town has news.
  engine::Ref<engine::Object> townNewsDot;

  void Refresh();  // also runs one frame after any of the signals that OnStart listens to

  void OnStart() override;
  void OnFrame() override;

 private:
  friend void AddEntry(Entry entry);
  struct EntryButton {
    size_t entry, column;
    engine::Ref<engine::Object> button, dot;
  };
  void BuildButton(size_t entry, size_t column);

  std::vector<Entry> entries_;
  std::vector<EntryButton> buttons_;
  bool isStale_ = false;
};

}  // namespace drask
