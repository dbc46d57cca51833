// One big texture that small pictures move into until it is full.
#pragma once

#include <epoxy/gl.h>

#include <glm/glm.hpp>
#include <optional>
#include <utility>

namespace engine {

class Atlas {
 public:
  Atlas(glm::ivec2 size, GLenum storedAs, GLenum givenAs);
  ~Atlas();
  Atlas(const Atlas&) = delete;
  Atlas& operator=(const Atlas&) = delete;

  // So large a texture may take a slow driver several frames: it is made here, or with the first picture.
  void Make();
  // The corner where a picture of this size may stand; none when the atlas is full.
  std::optional<glm::ivec2> Reserve(glm::ivec2 size);
  // Whether anybody was turned away since the last time that this was asked.
  bool WasFull() { return std::exchange(wasFull_, false); }
  void Fill(glm::ivec2 at, glm::ivec2 size, const void* pixels);
  void Clear() { Clear(size_); }
  void Clear(glm::ivec2 newSize);

  GLuint Texture() const { return texture_; }
  glm::ivec2 Size() const { return size_; }

 private:
  void Wipe();

  glm::ivec2 size_;
  GLenum storedAs_, givenAs_;
  bool isMade_ = false, wasFull_ = false;
  GLuint texture_ = 0;
  glm::ivec2 next_{1};  // pictures stand in rows
  int rowHeight_ = 0;
};

}  // namespace engine
