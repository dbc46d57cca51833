#include "engine/render/Shader.h"

namespace engine {
namespace {

GLuint Compile(const char* name, GLenum kind, const char* source) {
  const GLuint shader = glCreateShader(kind);
  const char* parts[] = {"#version 330 core\n", source};
  glShaderSource(shader, 2, parts, nullptr);
  glCompileShader(shader);
  GLint good = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
  if (!good) {
    char log[2000] = "";
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    fmt::print(stderr, "The {} shader does not compile: {}\n", name, log);
  }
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
}

Shader::~Shader() { glDeleteProgram(program_); }

int Shader::Place(const char* name) {
  auto [found, isNew] = places_.try_emplace(name, 0);
  if (isNew) found->second = glGetUniformLocation(program_, name);
  return found->second;
}

}  // namespace engine
