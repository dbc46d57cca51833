// Three pictures of one valley: a peace that has lasted too long, the day on which the sky went dark, and the
// way of those who were left to the last castle. Each brings its own eye and its own light.
#pragma once

#include "engine/object/Object.h"

namespace content {

// Hidden; whoever tells the story shows one after another. The root stands at the origin while they are built
// and may move afterwards.
std::array<engine::Object*, 3> BuildStoryPictures(engine::Object& root);

}  // namespace content
