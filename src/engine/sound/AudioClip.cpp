#include "engine/sound/AudioClip.h"

#include "engine/storage/AssetPath.h"

namespace engine {
namespace {

const SoundDefinition* FindDefinitionByName(const std::string& name) {
  // Never destroyed: if the program exits suddenly, the thread that computes sounds may still read them.
  static const auto& definitions = *new auto(LoadSoundDefinitions(AssetPath("sounds")));
  const auto found = definitions.find(name);
  return found == definitions.end() ? nullptr : &found->second;
}

}  // namespace

const SoundDefinition* AudioClip::FindDefinition() const {
  if (!definition_ && !name_.empty()) definition_ = FindDefinitionByName(name_);
  return definition_;
}

double AudioClip::Seconds() const {
  const SoundDefinition* definition = FindDefinition();
  return definition ? definition->secondsUntilSilence : 0;
}

}  // namespace engine
