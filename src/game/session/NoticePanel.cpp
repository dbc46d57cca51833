#include "game/session/NoticePanel.h"

#include "engine/object/Show.h"
#include "game/services/NoticeManager.h"
#include "game/session/DataController.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void NoticePanel::OnCreate() {
  Panel::OnCreate();
  Ok->Bind([this] {
    constexpr int kReadMark = 2500;  // the saved number that means: this news has been read
    SoundManager::Instance()->SPlayUI();
    NoticeManager::Instance()->isOpened = kReadMark;
    Close();
  });
}

void NoticePanel::Refresh() {
  constexpr int kLastDayWithoutSeasonNotes = 4, kSeasonNoteCount = 6;
  const Lang& lang = Lang::Get();
  std::string text = lang.NoticeContents1();
  // `day` is the day reached in the first ranking season, which is over. It is 1 for players who began later.
  if (DataController::Instance()->gameData.day > kLastDayWithoutSeasonNotes) {
    text.clear();
    for (int note = 0; note < kSeasonNoteCount; ++note) text += fmt::format("-  {}\n", lang.NotiS2(note));
  }
  Contents->SetText(text);
  Show(HomePage, !lang.CommunityURL().empty());
}

}  // namespace drask
