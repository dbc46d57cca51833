#include "engine/render/Icons.h"

#include <SDL_image.h>

#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

#include "engine/storage/Log.h"

namespace engine {
namespace {

// The set's file says {"icons": {"sword": {"body": "<path …/>"}, …}}.
class SvgTextReader : public nlohmann::json::json_sax_t {
 public:
  explicit SvgTextReader(std::unordered_map<std::string, std::string>& svgTexts) : svgTexts_(svgTexts) {}

  bool key(string_t& name) override {
    if (depth_ == 1) isInIcons_ = name == "icons";
    if (depth_ == 2 && isInIcons_) iconName_ = name;
    isSvgText_ = depth_ == 3 && isInIcons_ && name == "body";
    return true;
  }
  bool string(string_t& value) override {
    if (isSvgText_) svgTexts_[iconName_] = std::move(value);
    return true;
  }
  bool start_object(size_t) override { return ++depth_; }
  bool end_object() override { return --depth_, true; }
  bool start_array(size_t) override { return true; }
  bool end_array() override { return true; }
  bool null() override { return true; }
  bool boolean(bool) override { return true; }
  bool number_integer(number_integer_t) override { return true; }
  bool number_unsigned(number_unsigned_t) override { return true; }
  bool number_float(number_float_t, const string_t&) override { return true; }
  bool binary(binary_t&) override { return true; }
  bool parse_error(size_t, const std::string&, const nlohmann::json::exception&) override { return false; }

 private:
  std::unordered_map<std::string, std::string>& svgTexts_;
  int depth_ = 0;
  bool isInIcons_ = false, isSvgText_ = false;
  std::string iconName_;
};

}  // namespace

Icons::Icons(const std::string& file)
    : loadedSvgTexts_(std::async(std::launch::async, [file] {
                        SvgTexts svgTexts;
                        std::ifstream in(file);
                        std::ostringstream text;
                        text << in.rdbuf();  // never throws, even if the file can't be read
                        SvgTextReader reader(svgTexts);
                        if (!nlohmann::json::sax_parse(text.str(), &reader))
                          Log("No icon set at {}: plates with initials stand in for the icons.", file);
                        return svgTexts;
                      }).share()) {}

std::optional<std::vector<uint8_t>> Icons::Draw(const std::string& name, int pixels) const {
  const SvgTexts& svgTexts = loadedSvgTexts_.get();
  const auto found = svgTexts.find(name);
  if (found == svgTexts.end()) return std::nullopt;
  std::string svg =
      "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 512 512\">" + found->second + "</svg>";
  for (size_t index; (index = svg.find("currentColor")) != svg.npos;) svg.replace(index, 12, "#ffffff");

  SDL_Surface* svgSurface = IMG_LoadSizedSVG_RW(SDL_RWFromConstMem(svg.data(), svg.size()), pixels, pixels);
  if (!svgSurface) return std::nullopt;
  SDL_Surface* rgbaSurface = SDL_ConvertSurfaceFormat(svgSurface, SDL_PIXELFORMAT_RGBA32, 0);
  SDL_FreeSurface(svgSurface);
  std::vector<uint8_t> coverage(pixels * pixels);
  for (int y = 0; y < std::min(pixels, rgbaSurface->h); ++y)
    for (int x = 0; x < std::min(pixels, rgbaSurface->w); ++x)
      coverage[y * pixels + x] =
          static_cast<const uint8_t*>(rgbaSurface->pixels)[y * rgbaSurface->pitch + x * 4 + 3];
  SDL_FreeSurface(rgbaSurface);
  return coverage;
}

}  // namespace engine
