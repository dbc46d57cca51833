#include "content/town/Garrison.h"
#include "content/waves/FieldCheck.h"
#include "content/waves/Squads.h"
#include "content/waves/StageGroups.h"

namespace drask {
namespace {

using content::DraskRole;
using enum content::DraskRole;

// The day at home whose player fits a town day.
int HomeDay(int townDay) {
  constexpr glm::vec2 kFits[] = {{0, 75},   {15, 75},   {20, 80},   {30, 100}, {50, 150},
                                 {75, 200}, {120, 300}, {160, 400}, {200, 525}};
  const auto day = static_cast<float>(townDay);
  const auto* next = std::ranges::find_if(kFits, [&](const glm::vec2& fit) { return fit.x >= day; });
  if (next == std::begin(kFits)) return static_cast<int>(next->y);
  const glm::vec2 before = *(next - 1);
  return static_cast<int>(glm::mix(before.y, next->y, (day - before.x) / (next->x - before.x)));
}

struct Host {
  int groups, heads;
};
Host HostOf(int day) {
  if (day <= 4) return {3, 6};
  if (day <= 9) return {4, 6};
  return {5, day <= 19 ? 6 : 7};
}

// How many Consters one of them is worth.
float WeightOf(int kind, DraskRole role) {
  const auto worth = [](const content::EnemyRow& row) { return row.share.hp * row.share.damage; };
  return std::sqrt(worth(content::EnemyRowOf(kind, role)) / worth(content::EnemyRowOf(0, Grunt)));
}

// Known from home, and able to fight here.
std::vector<int> KnownKinds(int homeDay) {
  constexpr size_t kNewest = 6;
  std::vector<int> kinds;
  for (int kind = content::kEnemyKinds - 1; kind >= 0 && kinds.size() < kNewest; --kind) {
    const content::EnemyKind& row = content::EnemyKinds()[static_cast<size_t>(kind)];
    if (row.day <= homeDay && row.camera == 0 && row.row.way == content::EnemyWay::Ground)
      kinds.push_back(kind);
  }
  return kinds;
}

int KnownKing(int homeDay, const EnemyBook& book) {
  int newest = 0;
  const EnemyData::List kings = content::BossesTold();
  for (int king = 0; king < content::kBosses; ++king)
    if (kings[static_cast<size_t>(king)].day <= homeDay && content::CanFightAway(*book.boss(king)) &&
        !content::Flies(content::BossRowOf(king).way))
      newest = king;
  return newest;
}

// Each day another mix.
std::vector<StageField> TownDay(int day, const EnemyBook& book) {
  constexpr DraskRole kRoles[] = {Grunt, Shield, Archer, Rider, Bomber, Brute};
  constexpr Shape kShapes[] = {Shape::Rank, Shape::Wedge, Shape::Swarm};
  constexpr int kKingEvery = 10;
  const int homeDay = HomeDay(day);
  const std::vector<int> kinds = KnownKinds(homeDay);
  const Host host = HostOf(day);
  StageField field{.ground = content::TownGround()};
  for (int turn = 0; turn < host.groups; ++turn) {
    EnemyGroup& group = field.phases.emplace_back();
    if (day % kKingEvery == 0 && turn == host.groups - 1) {
      group.members = {{book.boss(KnownKing(homeDay, book))}};
      continue;
    }
    const int mix = day * 5 + turn * 7;
    const int kind = kinds[static_cast<size_t>(mix) % kinds.size()];
    const DraskRole wanted = kRoles[static_cast<size_t>(day + turn * (1 + day % 4)) % std::size(kRoles)];
    const DraskRole role = content::Sends(kind, wanted) ? wanted : Grunt;
    const float heads = static_cast<float>(host.heads) / WeightOf(kind, role);
    Join(group,
         {.role = role,
          .count = std::clamp(static_cast<int>(std::lround(heads)), 1, host.heads + 2),
          .shape = kShapes[static_cast<size_t>(mix) % std::size(kShapes)],
          .kind = kind},
         book);
  }
  return {std::move(field)};
}

}  // namespace

void FillTownDays(StageFields& fields, const EnemyBook& book) {
  fields.of[static_cast<size_t>(StageKind::Town)] = [book](int day) { return TownDay(day, book); };
}

}  // namespace drask
