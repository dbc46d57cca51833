#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

void UIManager::OnCreate() {}
void UIManager::OnStart() {}

}  // namespace drask
