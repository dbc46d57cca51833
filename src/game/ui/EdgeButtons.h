// The buttons at the edges of the castle view and the town that lead to the game's screens. The builder of a
// screen adds its button:
//
//   AddEdgeButton({.name = "QuestEntry", .picture = "scroll-quill", .caption = &Lang::Quest,
//                  .neededFeature = Feature::Quests, .open = [] { PanelOf<QuestPanel>()->Open(); },
//                  .hasNews = [] { return QuestManager::HasRewardToClaim(); },
//                  .side = EdgeButton::Side::Right});
//
// A button is hidden until its feature opens. The red dots are updated after signals of GameSignals only.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "game/core/Unlocks.h"
#include "game/ui/TranslatedText.h"

namespace drask {

struct EdgeButton {
  enum class Side : uint8_t { Left, Right };  // right: what to do and win; left: all others
  enum class View : uint8_t { Both, Castle, Town };

  const char* name;
  engine::Picture picture;
  TranslatedText::Text caption;
  Feature neededFeature = Feature::Always;
  std::function<void()> open;
  std::function<bool()> hasNews{};  // shows a red dot
  Side side = Side::Left;
  View view = View::Both;
  std::function<bool()> hasContent{};  // while this returns false, the button is hidden
};

void AddEdgeButton(EdgeButton edgeButton);

// Adds a red dot to a button, which says that something waits there.
engine::Object& BuildNewsDot(engine::Object& button);

class EdgeButtons : public engine::Component {
 public:
  static EdgeButtons* Instance() { return engine::World::Single<EdgeButtons>("EdgeButtons"); }

  // The area for the buttons of one side and view. Set by the builder.
  struct ButtonArea {
    engine::Ref<engine::Object> object;
    EdgeButton::Side side;
    EdgeButton::View view;
  };
  std::vector<ButtonArea> areas;
  // The red dot on the button to the town, shown while a button that is only in the town has news.
  engine::Ref<engine::Object> townNewsDot;

  void Refresh();  // also runs in the next OnFrame after a signal that OnStart listens to

  void OnStart() override;
  void OnFrame() override;

 private:
  friend void AddEdgeButton(EdgeButton edgeButton);
  struct BuiltButton {
    size_t edgeButtonIndex, areaIndex;
    engine::Ref<engine::Object> button, dot;
  };
  void BuildButton(size_t edgeButtonIndex, size_t areaIndex);

  std::vector<EdgeButton> edgeButtons_;
  std::vector<BuiltButton> buttons_;
  bool isStale_ = false;
};

}  // namespace drask
