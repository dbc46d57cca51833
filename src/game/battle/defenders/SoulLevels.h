// Souls have no level of their own: a component beside StatController derives it from the soul's upgrades and
// the player's stat points. A super form replaces the plain one permanently: it begins at level 1, but its
// strength includes the plain form's levels.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class StatController;

// Souls 0 to 2 are the golems, 3 is the impling; each has a super form.
int SoulLevel(int soul, bool isSuper);
void SetSoulLevel(StatController& stat, int soul, bool isSuper);

class SoulLevelKeeper : public engine::Component {
 public:
  StatController* stat = nullptr;

  void UpdateStat();
  void OnEnable() override;
  void OnStart() override { UpdateStat(); }

 protected:
  virtual void UpdateLevel() = 0;
};

class GolemBase : public SoulLevelKeeper {
 public:
  explicit GolemBase(int type = 0) : golemType(type) {}
  int golemType;  // 0 to 2

 protected:
  void UpdateLevel() override;
};

// The super form of a golem.
class SsoulBase : public SoulLevelKeeper {
 public:
  explicit SsoulBase(int type = 0) : golemType(type) {}
  int golemType;  // 0 to 2

 protected:
  void UpdateLevel() override;
};

class ImplingSoulBase : public SoulLevelKeeper {
 protected:
  void UpdateLevel() override;
};

// The super form of the impling.
class sImplingSoulBase : public SoulLevelKeeper {
 protected:
  void UpdateLevel() override;
};

}  // namespace drask
