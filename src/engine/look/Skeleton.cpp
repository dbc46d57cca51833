#include "engine/look/Skeleton.h"

namespace engine {

Skeleton Skeleton::Human(float bulk, float legs) {
  Skeleton s;
  s[Joint::Hips] = {0, 0.62f * legs, 0};
  s[Joint::Chest] = {0, 0.12f, 0};
  s[Joint::Head] = {0, 0.5f, 0};
  s[Joint::ArmL] = {-0.31f * bulk, 0.4f, 0};
  s[Joint::ArmR] = {0.31f * bulk, 0.4f, 0};
  s[Joint::HandL] = s[Joint::HandR] = {0, -0.42f, 0.04f};
  s[Joint::LegL] = {-0.14f * bulk, 0, 0};
  s[Joint::LegR] = {0.14f * bulk, 0, 0};
  s[Joint::Cape] = {0, 0.46f, -0.17f * bulk};
  s[Joint::WingL] = {-0.12f * bulk, 0.36f, -0.2f * bulk};
  s[Joint::WingR] = {0.12f * bulk, 0.36f, -0.2f * bulk};
  s[Joint::Tail] = {0, 0, -0.16f * bulk};
  return s;
}

Skeleton Skeleton::Beast(float backHeight, float length, float width) {
  Skeleton s;
  s[Joint::Beast] = {0, backHeight, 0};
  s[Joint::BeastHead] = {0, 0.12f * length, 0.48f * length};
  s[Joint::BeastLegFL] = {-width / 2, -0.08f, 0.36f * length};
  s[Joint::BeastLegFR] = {width / 2, -0.08f, 0.36f * length};
  s[Joint::BeastLegBL] = {-width / 2, -0.08f, -0.36f * length};
  s[Joint::BeastLegBR] = {width / 2, -0.08f, -0.36f * length};
  s[Joint::Tail] = {0, 0.1f, -0.5f * length};
  return s;
}

Skeleton Skeleton::Rider(float backHeight, float bulk) {
  Skeleton s = Human(bulk);
  const Skeleton beast = Beast(backHeight, 1.5f, 0.42f);
  for (Joint joint : {Joint::Beast, Joint::BeastHead, Joint::BeastLegFL, Joint::BeastLegFR, Joint::BeastLegBL,
                      Joint::BeastLegBR})
    s[joint] = beast[joint];
  s[Joint::Hips] = {0, 0.32f, -0.05f};
  s[Joint::LegL].x = -0.24f * bulk;
  s[Joint::LegR].x = 0.24f * bulk;
  return s;
}

Skeleton Skeleton::Winged(float height) {
  Skeleton s;
  s[Joint::Hips] = {0, height, 0};
  s[Joint::Chest] = {0, 0.12f, 0.42f};
  s[Joint::Head] = {0, 0.42f, 0.5f};
  s[Joint::WingL] = {-0.2f, 0.22f, -0.12f};
  s[Joint::WingR] = {0.2f, 0.22f, -0.12f};
  s[Joint::LegL] = {-0.2f, -0.14f, -0.1f};
  s[Joint::LegR] = {0.2f, -0.14f, -0.1f};
  s[Joint::Tail] = {0, 0, -0.5f};
  return s;
}

}  // namespace engine
