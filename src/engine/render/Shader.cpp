#include "engine/render/Shader.h"

#include <set>

#include "engine/storage/Log.h"

namespace engine {
namespace {

// Logs why the driver refuses a shader or a linked program, which then draws nothing.
void Check(const char* name, const char* step, GLuint id, GLenum status, PFNGLGETSHADERIVPROC getStatus,
           PFNGLGETSHADERINFOLOGPROC getLog) {
  GLint succeeded = 0;
  getStatus(id, status, &succeeded);
  if (succeeded) return;
  char log[2000] = "";
  getLog(id, sizeof log, nullptr, log);
  Log("The {} shader does not {}: {}", name, step, log);
}

GLuint Compile(const char* name, GLenum kind, const char* source) {
  const GLuint shader = glCreateShader(kind);
  const char* parts[] = {"#version 330 core\n", source};
  glShaderSource(shader, 2, parts, nullptr);
  glCompileShader(shader);
  Check(name, "compile", shader, GL_COMPILE_STATUS, glGetShaderiv, glGetShaderInfoLog);
  return shader;
}

}  // namespace

Shader::Shader(const char* name, const char* vertex, const char* fragment) : program_(glCreateProgram()) {
  const GLuint shaders[] = {Compile(name, GL_VERTEX_SHADER, vertex),
                            Compile(name, GL_FRAGMENT_SHADER, fragment)};
  for (GLuint shader : shaders) {
    glAttachShader(program_, shader);
    glDeleteShader(shader);
  }
  glLinkProgram(program_);
  Check(name, "link", program_, GL_LINK_STATUS, glGetProgramiv, glGetProgramInfoLog);
}

bool CheckFrameBuffer(const char* name) {
  static std::set<std::string_view> refused;
  const GLenum status = glCheckFramebufferStatus(GL_DRAW_FRAMEBUFFER);
  if (status != GL_FRAMEBUFFER_COMPLETE && refused.insert(name).second)
    Log("The driver refuses to draw {} ({:#x}).", name, status);
  return status == GL_FRAMEBUFFER_COMPLETE;
}

Shader::~Shader() { glDeleteProgram(program_); }

int Shader::Find(const char* name) {
  auto [entry, isNew] = locations_.try_emplace(name, 0);
  if (isNew) entry->second = glGetUniformLocation(program_, name);
  return entry->second;
}

}  // namespace engine
