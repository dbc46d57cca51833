#include "engine/sound/SoundDefinition.h"

#include <charconv>
#include <fstream>
#include <random>
#include <sstream>

#include "engine/storage/Log.h"

namespace engine {
namespace {

using Tokens = std::vector<std::string>;

constexpr double kAudibleEcho = 0.55;  // fraction of the reverb's time in which it can be heard

struct FloatField {
  std::string_view name;
  float Instrument::*value;
};
constexpr FloatField kFloatFields[] = {
    {"volume", &Instrument::volume},
    {"pan", &Instrument::pan},
    {"room", &Instrument::reverbFraction},
    {"loose", &Instrument::maxTimingError},
    {"attack", &Instrument::attack},
    {"decay", &Instrument::decay},
    {"sustain", &Instrument::sustain},
    {"release", &Instrument::release},
    {"glide", &Instrument::glide},
    {"peak", &Instrument::resonance},
    {"lowcut", &Instrument::lowcut},
    {"voices", &Instrument::voices},
    {"spread", &Instrument::spread},
    {"vibrato", &Instrument::vibrato},
    {"vibratorate", &Instrument::vibratoRate},
    {"tremolo", &Instrument::tremolo},
    {"tremolorate", &Instrument::tremoloRate},
    {"breath", &Instrument::breath},
    {"drive", &Instrument::drive},
    {"damp", &Instrument::damp},
};

struct SweepField {
  std::string_view name;
  Sweep Instrument::*value;
};
constexpr SweepField kSweepFields[] = {
    {"pitch", &Instrument::pitch}, {"cutoff", &Instrument::cutoff}, {"band", &Instrument::band}};

struct WaveName {
  std::string_view name;
  Wave wave;
};
constexpr WaveName kWaves[] = {{"sine", Wave::Sine},   {"triangle", Wave::Triangle}, {"saw", Wave::Saw},
                               {"pulse", Wave::Pulse}, {"noise", Wave::Noise},       {"pluck", Wave::Pluck},
                               {"bell", Wave::Bell},   {"chime", Wave::Chime}};

float Number(std::string_view text) {
  float value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(value))
    throw ScoreError(fmt::format("\"{}\" is not a number", text));
  return value;
}

Sweep ReadSweep(std::string_view text) {
  const auto arrow = text.find('>');
  if (arrow == text.npos) return {Number(text), Number(text)};
  return {Number(text.substr(0, arrow)), Number(text.substr(arrow + 1))};
}

void SetField(Instrument& instrument, std::string_view key, std::string_view value) {
  for (const auto& field : kFloatFields)
    if (field.name == key) return void(instrument.*field.value = Number(value));
  for (const auto& field : kSweepFields)
    if (field.name == key) return void(instrument.*field.value = ReadSweep(value));
  if (key == "wave")
    for (const auto& waveName : kWaves)
      if (waveName.name == value) return void(instrument.wave = waveName.wave);
  throw ScoreError(fmt::format("an instrument has no {}={}", key, value));
}

// A chord by its root and the semitones of its scale, so that a pattern written in steps follows the harmony.
struct Chord {
  double beat = 0;  // when the chord begins, counted from the start of the section
  int root = 0;     // 0 is C
  std::array<int, 7> scale{0, 2, 4, 5, 7, 9, 10};
};

constexpr std::array<int, 7> kMinor{0, 2, 3, 5, 7, 9, 10};
constexpr std::array<int, 7> kSuspended{0, 2, 5, 5, 7, 9, 10};

// Reads a note's name without its octave, and removes it from `text`.
int ReadTone(std::string_view& text) {
  constexpr std::string_view kNames = "C D EF G A B";  // the position of a letter is its semitone
  const auto tone = text.empty() || text[0] == ' ' ? kNames.npos : kNames.find(text[0]);
  if (tone == kNames.npos) throw ScoreError(fmt::format("\"{}\" is not a note", text));
  text.remove_prefix(1);
  int semitone = static_cast<int>(tone);
  if (text.starts_with('#')) semitone += 1;
  else if (text.starts_with('b')) semitone -= 1;
  else return semitone;
  text.remove_prefix(1);
  return semitone;
}

Chord ReadChord(std::string_view text, double beat) {
  Chord chord{.beat = beat, .root = ReadTone(text)};
  if (text == "m") chord.scale = kMinor;
  else if (text == "sus") chord.scale = kSuspended;
  else if (!text.empty()) throw ScoreError(fmt::format("unknown chord ending \"{}\"", text));
  return chord;
}

// Of "C4:0.5", returns "C4" and sets `length` to 0.5. Without a colon, `length` stays as it was.
std::string_view TakeLength(std::string_view token, double& length) {
  const auto colon = token.find(':');
  if (colon == token.npos) return token;
  length = Number(token.substr(colon + 1));
  if (length <= 0) throw ScoreError(fmt::format("\"{}\" has no length", token));
  return token.substr(0, colon);
}

struct Part {
  std::string instrumentName;
  int instrument = 0;
  int octave = 4;
  Tokens tokens;
};

struct Section {
  double beats = 0;  // 0: as long as its longest part, and nothing repeats
  std::vector<Chord> chords;
  std::vector<Part> parts;
};

// Writes the notes of one part into the sound, from `start` beats on.
class PartWriter {
 public:
  PartWriter(SoundDefinition& sound, const Section& section, const Part& part, double start,
             double secondsPerBeat)
      : sound_(sound), section_(section), part_(part), start_(start), secondsPerBeat_(secondsPerBeat) {}

  // Returns the part's length in beats.
  double Write() {
    Write(0, part_.tokens.size());
    const double length = beat_;
    if (length <= 0) throw ScoreError(fmt::format("{} plays nothing", part_.instrumentName));
    const double repeats = section_.beats / length;
    if (std::abs(repeats - std::round(repeats)) > 1e-3)
      throw ScoreError(
          fmt::format("{} plays {} beats in a section of {}", part_.instrumentName, length, section_.beats));
    for (int repeat = 1; repeat < std::lround(repeats); ++repeat) Write(0, part_.tokens.size());
    return length;
  }

 private:
  void Write(size_t from, size_t to) {
    for (size_t i = from; i < to; ++i) {
      if (part_.tokens[i] != "(") {
        WriteToken(part_.tokens[i]);
        continue;
      }
      const size_t end = ClosingBracket(i, to);
      const int times = static_cast<int>(Number(std::string_view(part_.tokens[end]).substr(1)));
      for (int n = 0; n < times; ++n) Write(i + 1, end);
      i = end;
    }
  }

  size_t ClosingBracket(size_t opening, size_t to) const {
    int depth = 0;
    for (size_t i = opening; i < to; ++i) {
      if (part_.tokens[i] == "(") ++depth;
      if (part_.tokens[i][0] == ')' && --depth == 0) return i;
    }
    throw ScoreError("a ( without its )");
  }

  void WriteToken(std::string_view token) {
    if (token == "|") return;
    if (token[0] == '!') return void(strength_ = Number(token.substr(1)));
    std::string_view tones = TakeLength(token, length_);
    while (!tones.empty()) {
      const auto plus = tones.find('+');
      WriteTone(tones.substr(0, plus));
      tones = plus == tones.npos ? "" : tones.substr(plus + 1);
    }
    beat_ += length_;
  }

  // "-" is a rest, "x" a drum, "*" the whole chord, a number a step of the scale; all others are like "C4".
  void WriteTone(std::string_view tone) {
    if (tone == "-") return;
    if (tone == "x") return Add(/*pitch=*/60);
    if (tone == "*") return WriteChord();
    if (std::isdigit(tone[0])) return Add(PitchOfStep(static_cast<int>(Number(tone))));
    const int semitone = ReadTone(tone);
    Add(12 * (static_cast<int>(Number(tone)) + 1) + semitone);
  }

  const Chord& CurrentChord() const {
    const Chord* current = nullptr;
    for (const Chord& chord : section_.chords)
      if (chord.beat <= beat_ + 1e-6) current = &chord;
    if (!current) throw ScoreError("steps need a line of chords in their section");
    return *current;
  }

  int PitchOfStep(int step) const {
    if (step < 1) throw ScoreError("steps count from 1");
    const Chord& chord = CurrentChord();
    return 12 * (part_.octave + 1 + (step - 1) / 7) + chord.root + chord.scale[(step - 1) % 7];
  }

  // Writes the chord's three tones. All chords use the same octave, from `lowest` on, so that the tones
  // change little from one chord to the next.
  void WriteChord() {
    const int lowest = 12 * (part_.octave + 1) - 5;
    for (const int step : {1, 3, 5}) {
      const int pitch = PitchOfStep(step);
      Add(lowest + ((pitch - lowest) % 12 + 12) % 12);
    }
  }

  void Add(int pitch) {
    const float maxTimingError = sound_.instruments[part_.instrument].maxTimingError;
    const double delay = maxTimingError * (std::uniform_real_distribution<float>(-1, 1)(random_));
    sound_.notes.push_back({.start = std::max(0.0, (start_ + beat_) * secondsPerBeat_ + delay),
                            .length = length_ * secondsPerBeat_,
                            .pitch = static_cast<float>(pitch),
                            .strength = strength_,
                            .instrument = part_.instrument});
  }

  SoundDefinition& sound_;
  const Section& section_;
  const Part& part_;
  double start_;
  double secondsPerBeat_;
  double beat_ = 0;
  double length_ = 1;
  float strength_ = 1;
  std::minstd_rand random_{static_cast<uint32_t>(sound_.notes.size() + 1)};
};

class Reader {
 public:
  explicit Reader(Instruments& instruments) : instruments_(instruments) {}

  void ReadLine(const Tokens& tokens) {
    const std::string& first = tokens[0];
    if (first == "instrument") return ReadInstrument(tokens);
    if (first == "sound") return BeginSound(tokens);
    if (!hasBegun_) throw ScoreError("no sound has begun here");
    if (first == "section") return BeginSection(tokens);
    if (first == "chords") return ReadChords(tokens);
    if (first == "play") return PlaySection(tokens);
    if (first == "|") return ContinuePart(tokens);
    ReadPart(tokens);
  }

  void FinishSound() {
    if (!hasBegun_) return;
    if (!hasPlayLine_) PlaySection({"play", ""});
    hasBegun_ = false;

    sound_.loopSeconds = playedBeats_ * secondsPerBeat_;
    sound_.secondsUntilSilence = sound_.loopSeconds;
    for (const Note& note : sound_.notes) {
      const Instrument& instrument = sound_.instruments[note.instrument];
      const double echo = instrument.reverbFraction > 0 ? sound_.reverbSeconds * kAudibleEcho : 0;
      sound_.secondsUntilSilence =
          std::max(sound_.secondsUntilSilence, note.start + note.length + instrument.release + echo);
    }
    std::ranges::stable_sort(sound_.notes, {}, &Note::start);
    sounds.push_back(std::move(sound_));
  }

  std::vector<SoundDefinition> sounds;

 private:
  static std::string TokenAt(const Tokens& tokens, size_t i) {
    if (i >= tokens.size()) throw ScoreError(fmt::format("\"{}\" lacks a word", tokens[0]));
    return tokens[i];
  }

  const Instrument& FindInstrument(const std::string& name) const {
    const auto found = instruments_.find(name);
    if (found == instruments_.end()) throw ScoreError(fmt::format("unknown instrument \"{}\"", name));
    return found->second;
  }

  // instrument NAME [like OTHER] field=value …
  void ReadInstrument(const Tokens& tokens) {
    Instrument instrument;
    size_t i = 2;
    if (tokens.size() > 3 && tokens[2] == "like") instrument = FindInstrument(tokens[3]), i = 4;
    for (; i < tokens.size(); ++i) {
      const auto equals = tokens[i].find('=');
      if (equals == std::string::npos) throw ScoreError(fmt::format("\"{}\" is not field=value", tokens[i]));
      SetField(instrument, tokens[i].substr(0, equals), std::string_view(tokens[i]).substr(equals + 1));
    }
    instruments_[TokenAt(tokens, 1)] = instrument;
  }

  // sound NAME [volume=…] [tempo=…] [hall=…]
  void BeginSound(const Tokens& tokens) {
    FinishSound();
    sound_ = {};
    sound_.name = TokenAt(tokens, 1);
    sections_.clear();
    sections_[""] = {};  // without a name: for the parts of a sound that has no "section" line
    section_ = &sections_[""];
    playedBeats_ = 0;
    secondsPerBeat_ = 1;
    hasBegun_ = true;
    hasPlayLine_ = false;
    for (size_t i = 2; i < tokens.size(); ++i) {
      const std::string_view token = tokens[i];
      if (token.starts_with("volume=")) sound_.volume = Number(token.substr(7));
      else if (token.starts_with("hall=")) sound_.reverbSeconds = Number(token.substr(5));
      else if (token.starts_with("tempo="))
        secondsPerBeat_ = 60.0 / std::clamp(Number(token.substr(6)), 1.0f, 1000.0f);
      else throw ScoreError(fmt::format("a sound has no \"{}\"", token));
    }
  }

  // section NAME BEATS
  void BeginSection(const Tokens& tokens) {
    section_ = &sections_[TokenAt(tokens, 1)];
    section_->beats = Number(TokenAt(tokens, 2));
  }

  void ReadChords(const Tokens& tokens) {
    double beat = 0, length = 4;
    for (size_t i = 1; i < tokens.size(); ++i) {
      if (tokens[i] == "|") continue;
      const std::string_view name = TakeLength(tokens[i], length);
      section_->chords.push_back(ReadChord(name, beat));
      beat += length;
    }
  }

  // INSTRUMENT [octave=…] [field=value …] notes …
  void ReadPart(const Tokens& tokens) {
    Part part;
    part.instrumentName = tokens[0];
    Instrument instrument = FindInstrument(tokens[0]);
    for (size_t i = 1; i < tokens.size(); ++i) {
      const auto equals = tokens[i].find('=');
      if (equals == std::string::npos) {
        part.tokens.push_back(tokens[i]);
        continue;
      }
      const std::string key = tokens[i].substr(0, equals), value = tokens[i].substr(equals + 1);
      if (key == "octave") part.octave = static_cast<int>(Number(value));
      else SetField(instrument, key, value);
    }
    part.instrument = static_cast<int>(sound_.instruments.size());
    sound_.instruments.push_back(instrument);
    section_->parts.push_back(std::move(part));
  }

  void ContinuePart(const Tokens& tokens) {
    if (section_->parts.empty()) throw ScoreError("nothing to continue");
    Tokens& part = section_->parts.back().tokens;
    part.insert(part.end(), tokens.begin() + 1, tokens.end());
  }

  // play SECTION [the instruments that play in it; all where none is named]
  void PlaySection(const Tokens& tokens) {
    const auto found = sections_.find(TokenAt(tokens, 1));
    if (found == sections_.end()) throw ScoreError(fmt::format("unknown section \"{}\"", tokens[1]));
    hasPlayLine_ = true;
    const Section& section = found->second;
    double beats = section.beats;
    for (const Part& part : section.parts) {
      const bool isIncluded = tokens.size() == 2 || std::find(tokens.begin() + 2, tokens.end(),
                                                              part.instrumentName) != tokens.end();
      if (!isIncluded) continue;
      const double length = PartWriter(sound_, section, part, playedBeats_, secondsPerBeat_).Write();
      if (section.beats == 0) beats = std::max(beats, length);
    }
    playedBeats_ += beats;
  }

  Instruments& instruments_;
  SoundDefinition sound_;
  std::map<std::string, Section> sections_;
  Section* section_ = nullptr;
  double playedBeats_ = 0;  // length of the sections that the sound has played so far
  double secondsPerBeat_ = 1;
  bool hasBegun_ = false;
  bool hasPlayLine_ = false;
};

}  // namespace

std::vector<SoundDefinition> ReadSoundDefinitions(std::string_view text, std::string_view file,
                                                  Instruments& instruments) {
  Reader reader(instruments);
  std::istringstream lines{std::string(text)};
  std::string line;
  int number = 0;
  try {
    while (std::getline(lines, line)) {
      ++number;
      std::istringstream in(line);
      Tokens tokens;
      for (std::string token; in >> token && token[0] != ';';) tokens.push_back(token);
      if (!tokens.empty()) reader.ReadLine(tokens);
    }
    reader.FinishSound();
  } catch (const ScoreError& error) {
    throw ScoreError(fmt::format("{}:{}: {}", file, number, error.what()));
  }
  return std::move(reader.sounds);
}

std::map<std::string, SoundDefinition, std::less<>> LoadSoundDefinitions(
    const std::filesystem::path& folder) {
  std::map<std::string, SoundDefinition, std::less<>> sounds;
  Instruments ensemble;

  const auto load = [&](const std::filesystem::path& file, Instruments& instruments) {
    std::ifstream in(file);
    try {
      const std::string text(std::istreambuf_iterator<char>(in), {});
      for (SoundDefinition& sound : ReadSoundDefinitions(text, file.filename().string(), instruments))
        if (const auto [existing, isNew] = sounds.try_emplace(sound.name, std::move(sound)); !isNew)
          Log("Sounds left out: {}: there is another \"{}\"", file.filename().string(), existing->first);
    } catch (const std::exception& error) {  // also a read error
      Log("Sounds left out: {}", error.what());
    }
  };

  load(folder / "ensemble.score", ensemble);
  std::error_code listError;
  for (std::filesystem::directory_iterator entry(folder, listError), end; !listError && entry != end;
       entry.increment(listError)) {
    if (entry->path().extension() != ".score" || entry->path().filename() == "ensemble.score") continue;
    Instruments fileInstruments = ensemble;
    load(entry->path(), fileInstruments);
  }
  return sounds;
}

}  // namespace engine
