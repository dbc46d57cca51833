#include "engine/render/Icons.h"

#include <SDL_image.h>

#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

#include "engine/storage/Log.h"

namespace engine {
namespace {

// The set's file says {"icons": {"sword": {"body": "<path …/>"}, …}}.
class BodyReader : public nlohmann::json::json_sax_t {
 public:
  explicit BodyReader(std::unordered_map<std::string, std::string>& bodies) : bodies_(bodies) {}

  bool key(string_t& name) override {
    if (depth_ == 1) isIcons_ = name == "icons";
    if (depth_ == 2 && isIcons_) icon_ = name;
    isBody_ = depth_ == 3 && isIcons_ && name == "body";
    return true;
  }
  bool string(string_t& value) override {
    if (isBody_) bodies_[icon_] = std::move(value);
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
  std::unordered_map<std::string, std::string>& bodies_;
  int depth_ = 0;
  bool isIcons_ = false, isBody_ = false;
  std::string icon_;
};

}  // namespace

Icons::Icons(const std::string& file)
    : reading_(std::async(std::launch::async, [file] {
                 SvgBodies bodies;
                 std::ifstream in(file);
                 std::ostringstream text;
                 text << in.rdbuf();  // which never throws, whatever the disk answers
                 BodyReader reader(bodies);
                 if (!nlohmann::json::sax_parse(text.str(), &reader))
                   Log("No icon set at {}: plates with initials stand in for the icons.", file);
                 return bodies;
               }).share()) {}

std::optional<std::vector<uint8_t>> Icons::Draw(const std::string& name, int pixels) const {
  const SvgBodies& bodies = reading_.get();
  const auto found = bodies.find(name);
  if (found == bodies.end()) return std::nullopt;
  std::string drawing =
      "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 512 512\">" + found->second + "</svg>";
  for (size_t at; (at = drawing.find("currentColor")) != drawing.npos;) drawing.replace(at, 12, "#ffffff");

  SDL_Surface* loaded =
      IMG_LoadSizedSVG_RW(SDL_RWFromConstMem(drawing.data(), drawing.size()), pixels, pixels);
  if (!loaded) return std::nullopt;
  SDL_Surface* drawn = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
  SDL_FreeSurface(loaded);
  std::vector<uint8_t> coverage(pixels * pixels);
  for (int y = 0; y < std::min(pixels, drawn->h); ++y)
    for (int x = 0; x < std::min(pixels, drawn->w); ++x)
      coverage[y * pixels + x] = static_cast<const uint8_t*>(drawn->pixels)[y * drawn->pitch + x * 4 + 3];
  SDL_FreeSurface(drawn);
  return coverage;
}

}  // namespace engine
