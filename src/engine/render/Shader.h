// A linked pair of shaders, and the buffers they read.
#pragma once

#include <epoxy/gl.h>

#include <glm/gtc/type_ptr.hpp>

namespace engine {

class Shader {
 public:
  Shader(const char* name, const char* vertex, const char* fragment);
  ~Shader();
  Shader(const Shader&) = delete;
  Shader& operator=(const Shader&) = delete;

  void Use() const { glUseProgram(program_); }
  void Set(const char* name, int value) { glUniform1i(Find(name), value); }
  void Set(const char* name, float value) { glUniform1f(Find(name), value); }
  void Set(const char* name, const glm::vec2& value) { glUniform2fv(Find(name), 1, glm::value_ptr(value)); }
  void Set(const char* name, const glm::vec3& value) { glUniform3fv(Find(name), 1, glm::value_ptr(value)); }
  void Set(const char* name, const glm::vec4& value) { glUniform4fv(Find(name), 1, glm::value_ptr(value)); }
  void Set(const char* name, const glm::mat4& value) {
    glUniformMatrix4fv(Find(name), 1, GL_FALSE, glm::value_ptr(value));
  }

 private:
  int Find(const char* name);

  GLuint program_ = 0;
  std::unordered_map<const char*, int> locations_;
};

// Returns false if the driver can't draw into the bound frame buffer, and logs that once for each name.
bool CheckFrameBuffer(const char* name);

// A buffer that is refilled every frame.
class StreamBuffer {
 public:
  StreamBuffer() { glGenBuffers(1, &id); }
  ~StreamBuffer() { glDeleteBuffers(1, &id); }
  StreamBuffer(const StreamBuffer&) = delete;
  StreamBuffer& operator=(const StreamBuffer&) = delete;

  template <class T>
  void Fill(GLenum target, const std::vector<T>& items) {
    glBindBuffer(target, id);
    glBufferData(target, items.size() * sizeof(T), items.data(), GL_STREAM_DRAW);
  }

  GLuint id = 0;
};

}  // namespace engine
