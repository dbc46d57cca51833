// One large texture that is filled with small pictures.
#pragma once

#include <epoxy/gl.h>

#include <glm/glm.hpp>
#include <optional>
#include <utility>

namespace engine {

class Atlas {
 public:
  Atlas(glm::ivec2 size, GLenum internalFormat, GLenum format);
  ~Atlas();
  Atlas(const Atlas&) = delete;
  Atlas& operator=(const Atlas&) = delete;

  // Allocates the texture, which may take as long as several frames with a slow driver. Without this call,
  // the first Reserve does it.
  void Allocate();
  // Reserves space for a picture and returns its corner; none if the atlas is full.
  std::optional<glm::ivec2> Reserve(glm::ivec2 size);
  // Whether a Reserve has failed since the last call of this function.
  bool WasFullSinceLastCall() { return std::exchange(wasFull_, false); }
  void Fill(glm::ivec2 corner, glm::ivec2 size, const void* pixels);
  void Clear() { Clear(size_); }
  void Clear(glm::ivec2 newSize);

  GLuint Texture() const { return texture_; }
  glm::ivec2 Size() const { return size_; }

 private:
  void ClearPixels();

  glm::ivec2 size_;
  GLenum internalFormat_, format_;
  bool isAllocated_ = false, wasFull_ = false;
  GLuint texture_ = 0;
  glm::ivec2 nextCorner_{1};  // corner of the next picture; they are packed in rows
  int rowHeight_ = 0;
};

}  // namespace engine
