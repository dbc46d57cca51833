#include "engine/render/Atlas.h"

namespace engine {

Atlas::Atlas(glm::ivec2 size, GLenum internalFormat, GLenum format)
    : size_(size), internalFormat_(internalFormat), format_(format) {
  glGenTextures(1, &texture_);
  glBindTexture(GL_TEXTURE_2D, texture_);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

Atlas::~Atlas() { glDeleteTextures(1, &texture_); }

void Atlas::Allocate() {
  if (std::exchange(isAllocated_, true)) return;
  glBindTexture(GL_TEXTURE_2D, texture_);
  glTexImage2D(GL_TEXTURE_2D, 0, internalFormat_, size_.x, size_.y, 0, format_, GL_UNSIGNED_BYTE, nullptr);
  ClearPixels();
}

std::optional<glm::ivec2> Atlas::Reserve(glm::ivec2 size) {
  if (nextCorner_.x + size.x + 1 > size_.x) nextCorner_ = {1, nextCorner_.y + rowHeight_ + 1}, rowHeight_ = 0;
  if (nextCorner_.y + size.y + 1 > size_.y || size.x + 2 > size_.x) return wasFull_ = true, std::nullopt;
  Allocate();
  const glm::ivec2 position = nextCorner_;
  nextCorner_.x += size.x + 1;
  rowHeight_ = std::max(rowHeight_, size.y);
  return position;
}

void Atlas::Fill(glm::ivec2 corner, glm::ivec2 size, const void* pixels) {
  glBindTexture(GL_TEXTURE_2D, texture_);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexSubImage2D(GL_TEXTURE_2D, 0, corner.x, corner.y, size.x, size.y, format_, GL_UNSIGNED_BYTE, pixels);
}

void Atlas::Clear(glm::ivec2 newSize) {
  nextCorner_ = glm::ivec2(1), rowHeight_ = 0;
  isAllocated_ = isAllocated_ && newSize == size_;
  size_ = newSize;
  if (isAllocated_) ClearPixels();
}

// Texture filtering reads the gap beside a picture, too: old pixels there would show as dots.
void Atlas::ClearPixels() {
  GLint previousFramebuffer = 0;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &previousFramebuffer);
  GLuint framebuffer = 0;
  glGenFramebuffers(1, &framebuffer);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, framebuffer);
  glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture_, 0);
  glDisable(GL_SCISSOR_TEST);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, previousFramebuffer);
  glDeleteFramebuffers(1, &framebuffer);
}

}  // namespace engine
