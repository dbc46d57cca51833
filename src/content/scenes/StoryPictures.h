// The story's three pictures of one valley: the long peace, the day of the invasion, and the refugees on the
// road to the last castle. Each has its own camera and light.
#pragma once

#include "engine/object/Object.h"

namespace content {

// All are hidden; the caller shows one after another. The root must be at the origin while they are built,
// and may move afterwards.
std::array<engine::Object*, 3> BuildStoryPictures(engine::Object& root);

}  // namespace content
