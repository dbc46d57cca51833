#include "engine/sound/AudioClip.h"

#include "engine/storage/AssetPath.h"

namespace engine {
namespace {

const SoundDefinition* FindScoreByName(const std::string& name) {
  // Never destroyed: if the program exits suddenly, the thread that computes sounds may still read a score.
  static const auto& scores = *new auto(LoadScores(AssetPath("sounds")));
  const auto score = scores.find(name);
  return score == scores.end() ? nullptr : &score->second;
}

}  // namespace

const SoundDefinition* AudioClip::FindDefinition() const {
  if (!score_ && !name_.empty()) score_ = FindScoreByName(name_);
  return score_;
}

double AudioClip::Seconds() const {
  const SoundDefinition* score = FindDefinition();
  return score ? score->secondsUntilSilence : 0;
}

}  // namespace engine
