// A name that compares as fast as a number: the tag of an object, the state of an animator, a picture.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

class Tag {
 public:
  constexpr Tag() = default;
  Tag(std::string_view name);
  Tag(const char* name) : Tag(std::string_view(name)) {}
  Tag(const std::string& name) : Tag(std::string_view(name)) {}

  const std::string& Name() const;
  bool operator==(const Tag&) const = default;
  explicit operator bool() const { return id_ != 0; }
  uint16_t Id() const { return id_; }

 private:
  uint16_t id_ = 0;
};

}  // namespace engine
