#include "engine/sound/AudioClip.h"

#include "engine/storage/AssetPath.h"

namespace engine {
namespace {

const Score* Find(const std::string& name) {
  // Never destroyed: at a sudden exit the recording thread may still be reading one.
  static const auto& scores = *new auto(LoadScores(AssetPath("sounds")));
  const auto found = scores.find(name);
  return found == scores.end() ? nullptr : &found->second;
}

}  // namespace

const Score* AudioClip::FindScore() const {
  if (!score_ && !name_.empty()) score_ = Find(name_);
  return score_;
}

double AudioClip::Seconds() const {
  const Score* score = FindScore();
  return score ? score->total : 0;
}

}  // namespace engine
