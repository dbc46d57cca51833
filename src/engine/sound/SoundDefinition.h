// The notes and instruments of a sound or a piece of music, read from the score files in assets/sounds.
// assets/sounds/README.md explains the notation.
#pragma once

#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class Wave { Sine, Triangle, Saw, Pulse, Noise, Pluck, Bell, Chime };

// A value that moves during a note, or stands still when both ends are equal.
struct Sweep {
  float from = 0;
  float to = 0;
  bool operator==(const Sweep&) const = default;
};

struct Instrument {
  Wave wave = Wave::Sine;
  float volume = 1;
  float pan = 0;                 // -1 left, 1 right
  float reverbFraction = 0.25f;  // fraction of the sound that gets reverb
  float maxTimingError = 0;      // seconds by which notes may be early or late, at random

  // Attack, decay and release in seconds; sustain is the level held between decay and release.
  float attack = 0.005f;
  float decay = 0.2f;
  float sustain = 0;
  float release = 0.08f;

  Sweep pitch;  // semitones, over `glide` seconds (0: over the whole note)
  float glide = 0;
  Sweep cutoff{16000, 16000};  // Hz: the low-pass filter
  Sweep band;                  // Hz: a band-pass filter instead, where set
  float resonance = 0.7f;      // of the filter
  float lowcut = 0;            // Hz

  float voices = 1;       // copies of the tone that sound together, like several musicians
  float spread = 0;       // cents from the lowest copy to the highest
  float vibrato = 0;      // cents
  float vibratoRate = 5;  // Hz
  float tremolo = 0;      // fraction of the volume
  float tremoloRate = 6;  // Hz
  float breath = 0;       // noise blown into the tone
  float drive = 0;        // saturation
  float damp = 0.5f;      // how soft a plucked string is
};

struct Note {
  double start = 0;   // seconds
  double length = 0;  // seconds
  float pitch = 60;   // semitones, 60 is the middle C
  float strength = 1;
  int instrument = 0;
};

struct SoundDefinition {
  std::string name;
  std::vector<Instrument> instruments;
  std::vector<Note> notes;  // sorted by start
  float volume = 1;
  float reverbSeconds = 0;         // 0: no reverb
  double loopSeconds = 0;          // seconds after which a loop begins again
  double secondsUntilSilence = 0;  // seconds until the last note and its reverb have faded
};

struct ScoreError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

using Instruments = std::map<std::string, Instrument, std::less<>>;

// Reads the sounds of one text. The instruments that it defines are added to `instruments`.
std::vector<SoundDefinition> ReadSoundDefinitions(std::string_view text, std::string_view file,
                                                  Instruments& instruments);

// All sounds of a folder by name; the instruments of its "ensemble.score" are known to every other file.
// A file that cannot be read is reported and left out: its sounds are silent.
std::map<std::string, SoundDefinition, std::less<>> LoadSoundDefinitions(const std::filesystem::path& folder);

}  // namespace engine
