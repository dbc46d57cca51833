#include "engine/render/Fonts.h"

#include <cstdlib>
#include <filesystem>

#include "engine/storage/Log.h"

namespace engine {
namespace {

constexpr int kMeasurePixels = 64;
constexpr std::string_view kWesternFiles[2] = {"NotoSans-Regular.ttf", "NotoSans-Bold.ttf"};
constexpr std::string_view kEasternFiles[2] = {"NotoSansCJK-Regular.ttc", "NotoSansCJK-Bold.ttc"};
constexpr std::string_view kFallbackFiles[2] = {"DejaVuSans.ttf", "DejaVuSans-Bold.ttf"};
constexpr int kRegions = 4;  // faces of a file in kEasternFiles, in the order of HanStyle

// The path of a font file on this computer; empty if there is none. The folders are searched once.
const std::string& FindFont(std::string_view file) {
  namespace fs = std::filesystem;
  static const auto paths = [] {
    std::unordered_map<std::string, std::string> pathsByName;
    std::vector<fs::path> roots = {"/usr/share/fonts", "/usr/local/share/fonts"};
    if (const char* home = std::getenv("HOME")) roots.push_back(fs::path(home) / ".local/share/fonts");
    for (const fs::path& root : roots) {
      std::error_code failed;
      for (fs::recursive_directory_iterator
               entry(root, fs::directory_options::skip_permission_denied, failed),
           end;
           !failed && entry != end; entry.increment(failed))
        pathsByName.try_emplace(entry->path().filename().string(), entry->path().string());
    }
    return pathsByName;
  }();
  static const std::string noPath;
  const auto found = paths.find(std::string(file));
  return found == paths.end() ? noPath : found->second;
}

uint32_t LetterKey(char32_t letter, bool bold) { return letter | (bold ? 0x80000000u : 0); }

}  // namespace

Fonts::Fonts() {
  if (TTF_Init() != 0) Log("No letters can be drawn: {}", TTF_GetError());
  std::string missing;
  for (bool bold : {false, true}) {
    Load(bold, kWesternFiles[bold], 0);
    if (faces_[bold].empty()) missing += fmt::format(" {}", kWesternFiles[bold]);
    const size_t westernCount = faces_[bold].size();
    for (int region = 0; region < kRegions; ++region) Load(bold, kEasternFiles[bold], region);
    if (faces_[bold].size() == westernCount) missing += fmt::format(" {}", kEasternFiles[bold]);
    Load(bold, kFallbackFiles[bold], 0);
  }
  if (!missing.empty()) Log("Fonts not found, some letters will be missing:{}", missing);
}

Fonts::~Fonts() {
  for (auto& faces : faces_)
    for (Face& face : faces)
      if (face.font) TTF_CloseFont(face.font);
  TTF_Quit();
}

void Fonts::Load(bool bold, std::string_view file, int index) {
  const std::string& path = FindFont(file);
  if (!path.empty()) faces_[bold].push_back({&path, index});
}

// Opens the font when its first letter is needed: most players need only one writing system.
TTF_Font* Fonts::Face::Font() const {
  if (font || isBroken) return font;
  font = TTF_OpenFontIndex(path->c_str(), pixels = kMeasurePixels, index);
  isBroken = !font;
  if (font) TTF_SetFontHinting(font, TTF_HINTING_LIGHT);
  return font;
}

bool Fonts::Face::Has(char32_t letter) const { return Font() && TTF_GlyphIsProvided32(font, letter); }

const Fonts::Face* Fonts::FaceOf(char32_t letter, bool bold) const {
  if (cachedStyle_ != PaintText::hanStyle) {
    cachedStyle_ = PaintText::hanStyle;
    faceOf_.clear();
  }
  auto [entry, isNew] = faceOf_.try_emplace(LetterKey(letter, bold));
  if (!isNew) return entry->second;
  const auto& faces = faces_[bold];
  // Chinese characters and their punctuation look a little different in each country. The faces for them come
  // after the western one.
  const size_t regionalIndex = 1 + static_cast<size_t>(cachedStyle_);
  if (IsChineseOrJapanese(letter) && regionalIndex < faces.size() && faces[regionalIndex].Has(letter))
    return entry->second = &faces[regionalIndex];
  for (const Face& face : faces)
    if (face.Has(letter)) return entry->second = &face;
  return entry->second = faces.empty() || !faces.front().Font() ? nullptr : &faces.front();
}

bool Fonts::Has(char32_t letter, bool bold) const {
  const Face* face = FaceOf(letter, bold);
  return face && face->Has(letter);
}

float Fonts::Advance(char32_t letter, bool bold) const {
  auto [entry, isNew] = advances_.try_emplace(LetterKey(letter, bold), 0.5f);
  if (!isNew) return entry->second;
  const Face* face = FaceOf(letter, bold);
  if (!face) return entry->second;
  if (face->outline != 0) TTF_SetFontOutline(face->font, face->outline = 0);
  if (face->pixels != kMeasurePixels) TTF_SetFontSize(face->font, face->pixels = kMeasurePixels);
  int advance = 0;
  TTF_GlyphMetrics32(face->font, letter, nullptr, nullptr, nullptr, nullptr, &advance);
  return entry->second = static_cast<float>(advance) / kMeasurePixels;
}

float Fonts::Width(std::string_view text, float size, bool bold) const {
  float widthFactor = 0;
  for (size_t index = 0; index < text.size();) widthFactor += Advance(NextCharacter(text, index), bold);
  return widthFactor * size;
}

GlyphPicture Fonts::Draw(char32_t letter, int pixels, bool bold, int outline) const {
  GlyphPicture glyph;
  const Face* face = FaceOf(letter, bold);
  if (!face || letter == ' ') return glyph;
  if (face->outline != 0) TTF_SetFontOutline(face->font, face->outline = 0);
  if (face->pixels != pixels) TTF_SetFontSize(face->font, face->pixels = pixels);
  int left = 0, top = 0;
  TTF_GlyphMetrics32(face->font, letter, &left, nullptr, nullptr, &top, nullptr);
  if (outline != 0) TTF_SetFontOutline(face->font, face->outline = outline);

  SDL_Surface* surface = TTF_RenderGlyph32_Blended(face->font, letter, {255, 255, 255, 255});
  if (!surface) return glyph;
  auto alpha = [&](int x, int y) {
    return static_cast<const uint8_t*>(surface->pixels)[y * surface->pitch + x * 4 + 3];
  };
  // Crops the picture to the pixels that the letter covers; `left` and `top` are the position of this part.
  glm::ivec2 minPixel(surface->w, surface->h), maxPixel(-1);
  for (int y = 0; y < surface->h; ++y)
    for (int x = 0; x < surface->w; ++x)
      if (alpha(x, y) > 0) minPixel = glm::min(minPixel, {x, y}), maxPixel = glm::max(maxPixel, {x, y});
  if (maxPixel.x >= 0) {
    glyph.size = maxPixel - minPixel + 1;
    glyph.offset = {left - outline, -top - outline};
    glyph.coverage.reserve(glyph.size.x * glyph.size.y);
    for (int y = minPixel.y; y <= maxPixel.y; ++y)
      for (int x = minPixel.x; x <= maxPixel.x; ++x) glyph.coverage.push_back(alpha(x, y));
  }
  SDL_FreeSurface(surface);
  return glyph;
}

}  // namespace engine
