#include "engine/look/Portrait.h"

namespace engine {
namespace {

std::unordered_map<uint16_t, Portrait::Sitter>& Sitters() {
  static std::unordered_map<uint16_t, Portrait::Sitter> sitters;
  return sitters;
}

}  // namespace

Picture Portrait::Declare(std::string_view name, Sitter sitter) {
  const Picture picture(name);
  Sitters()[picture.Id()] = std::move(sitter);
  return picture;
}

const Portrait::Sitter* Portrait::Find(const Picture& picture) {
  const auto found = Sitters().find(picture.Id());
  return found == Sitters().end() ? nullptr : &found->second;
}

}  // namespace engine
