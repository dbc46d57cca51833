#include "content/waves/FirstDays.h"

namespace drask {
namespace {

using enum content::EnemyRole;
using enum SquadShape;
using enemy::Conster, enemy::Gant;

constexpr float kLeft = -7, kRight = 7;  // the ends of the wall
// Distances for Squad::behind: squads at 0, kSoon and kLate arrive in a steady stream.
constexpr float kSoon = 15, kLate = 29;

// clang-format off
const DayScript kScripts[kHandWrittenDays] = {
    // 1. First contact: a few are in sight when the day begins, and many more come behind them.
    {{{Weakling, 5, Wedge}, {Weakling, 4, Rows, -3, kSoon}},
     {{Weakling, 6, Wedge}, {Normal, 1, Rows, 0, kSoon}},
     {{Weakling, 11, Rows}}},
    // 2. Runners: while the soldiers are busy, some run past them on the left.
    {{{Weakling, 7, Wedge}, {Weakling, 6, Rows, 0, kSoon}},
     {{Runner, 7, Columns, kLeft}, {Weakling, 8, Rows, 0, kSoon}},
     {{Normal, 5, Rows}, {Runner, 5, Columns, kLeft, 8}, {Weakling, 8, Swarm, 0, kSoon}}},
    // 3. Archers shoot from behind a crowd of other enemies.
    {{{Weakling, 8, Rows}, {Archer, 2, Line, 0, 9}, {Weakling, 6, Rows, 0, kLate}},
     {{Weakling, 8, Rows}, {Archer, 3, Line, 0, 9}, {Weakling, 6, Rows, 0, kLate}},
     {{Normal, 7, Wedge}, {Archer, 3, Line, 0, 9}, {Weakling, 8, Rows, 0, kSoon}}},
    // 4. A shield bearer in a crowd of small enemies: a target for the hero's first skill.
    {{{Weakling, 8, Swarm}, {Weakling, 5, Wedge, 0, kSoon}},
     {{Weakling, 13, Swarm}, {Shield, 1, Rows, 0, 4}},
     {{Weakling, 11, Rows}}},
    // 5. The swarm: two crowds of small enemies in the middle of the field, and a pause between them.
    {{{Runner, 14, Swarm}, {Normal, 5, Wedge, 0, kLate}},
     {{Runner, 17, Swarm, 0, kSoon}},
     {{Normal, 9, Rows, 0, kSoon}}},
    // 6. Shields: a row of shield bearers walks up, and arrows come from behind it.
    {{{Shield, 4, Line}, {Archer, 4, Line, 0, 7}, {Normal, 6, Rows, 0, kSoon}},
     {{Runner, 8, Columns, kLeft}, {Runner, 8, Columns, kRight}, {Normal, 6, Rows, 0, kSoon}},
     {{Shield, 5, Line}, {Archer, 6, Line, 0, 7}, {Normal, 6, Rows, 0, kSoon}}},
    // 7. Flyers: they pass over the soldiers, who can't hit them; the units on the wall can.
    {{{Normal, 6, Rows}, {Flyer, 5, Wedge, 0, 8}, {Normal, 5, Rows, 0, kLate}},
     {{Flyer, 7, Line}, {Normal, 7, Rows, 0, kSoon}},
     {{Normal, 7, Rows}, {Flyer, 10, Wedge, 0, kSoon}}},
    // 8. Bombers run into the soldiers and explode: the player has to shoot them before they arrive.
    {{{Normal, 7, Wedge}, {Bomber, 4, Line, 0, kSoon}, {Normal, 5, Rows, 0, kLate}},
     {{Normal, 9, Rows}, {Bomber, 5, Line, 0, kSoon}},
     {{Runner, 8, Swarm}, {Bomber, 6, Line, 0, 8}, {Normal, 9, Rows, 0, kSoon}}},
    // 9. The king's vanguard: riders who look for the heroes.
    {{{Rider, 4, Wedge}, {Normal, 7, Rows, 0, 8}, {Archer, 4, Line, 0, kLate}},
     {{Normal, 9, Rows}, {Rider, 4, Wedge, -10, kLate}},
     {{Rider, 5, Wedge, 10, kSoon}, {Runner, 4, Columns, kLeft}},
     {{Brute, 1}, {Normal, 8, Wedge, 0, 4}}},
    // 10. The Conster King (added by DayTable) and his guard; his runners attack the wall while the soldiers
    // fight him.
    {{{Shield, 4, Line}, {Normal, 6, Rows, 0, 3}, {Archer, 4, Line, 0, kSoon}},
     {{Runner, 8, Columns, kRight}, {Normal, 6, Rows, 0, kSoon}},
     {{Runner, 9, Columns, kLeft}, {Normal, 7, Rows, 0, kSoon}}},
    // 11. Gants: they stop far away and shoot.
    {{{Normal, 5, Line, 0, 0, Gant}, {Normal, 8, Wedge, 0, kSoon, Conster}, {Normal, 5, Line, 0, kLate, Gant}},
     {{Normal, 8, Line, 0, 0, Gant}, {Normal, 8, Wedge, 0, kSoon, Conster}},
     {{Runner, 12, Columns, kLeft, 0, Gant}, {Normal, 9, Line, 0, 8, Gant}}},
    // 12. The trail: long columns of small enemies, towards the right end of the wall.
    {{{Normal, 8, Rows, 0, 0, Conster}, {Runner, 10, Columns, kRight, 10, Gant}},
     {{Runner, 10, Columns, kRight, 0, Gant}, {Normal, 7, Wedge, -4, kSoon, Conster}},
     {{Runner, 10, Columns, kRight, 0, Gant}, {Normal, 9, Rows, -4, kSoon, Conster}}},
    // 13. Pincers: no enemies on the road, all on both sides of it.
    {{{Normal, 6, Columns, -14}, {Normal, 6, Columns, 14, 8}, {Runner, 3, Columns, kLeft, kLate}},
     {{Runner, 5, Columns, kRight}, {Rider, 2, Columns, -20, kSoon}, {Normal, 6, Columns, 12, kSoon}},
     {{Runner, 4, Columns, kLeft}, {Rider, 3, Columns, 20, kSoon}, {Normal, 8, Columns, -12, kSoon}}},
    // 14. Air and acid: flyers above, Gants that shoot acid below, and hardly a target for the soldiers.
    {{{Flyer, 6, Line}, {Normal, 6, Line, 0, 8, Gant}, {Flyer, 5, Wedge, 0, kLate}},
     {{Normal, 8, Line, 0, 0, Gant}, {Normal, 8, Rows, 0, kSoon, Conster}},
     {{Flyer, 6, Swarm}, {Normal, 8, Line, 0, kSoon, Gant}}},
    // 15. Brutes: one, then two, then three, and small enemies that clear the way for them.
    {{{Brute, 1}, {Runner, 6, Swarm, 0, 6}, {Normal, 6, Wedge, 0, kLate}},
     {{Brute, 1, Rows, -4}, {Brute, 1, Rows, 4, 3, Gant}, {Runner, 8, Swarm, 0, kSoon}},
     {{Brute, 2, Line}, {Brute, 1, Rows, 0, 6, Gant}, {Runner, 10, Swarm, 0, kSoon}}},
    // 16. Fire in the swarm: bombers follow the small enemies, and must be shot before they arrive.
    {{{Runner, 9, Swarm}, {Bomber, 2, Line, 0, 8}, {Normal, 6, Wedge, 0, kLate}},
     {{Runner, 8, Swarm}, {Bomber, 3, Line, 0, 6}, {Normal, 8, Rows, 0, kLate}},
     {{Runner, 9, Swarm}, {Bomber, 4, Line, 0, 6}}},
    // 17. The turtle: shield bearers walk in front, and Gants and archers shoot from behind them.
    {{{Shield, 5, Line}, {Normal, 5, Line, 0, 6, Gant}, {Normal, 6, Rows, 0, kLate}},
     {{Shield, 6, Line}, {Normal, 7, Line, 0, 6, Gant}, {Runner, 5, Columns, kLeft, kSoon}},
     {{Shield, 6, Line}, {Archer, 8, Line, 0, 6}, {Brute, 1, Rows, 0, 10, Gant}}},
    // 18. The charge: fast enemies only, first from the left, then from the right, then from both sides.
    {{{Rider, 4, Wedge, -12}, {Runner, 4, Columns, kLeft, 8}, {Flyer, 4, Wedge, -8, kLate}},
     {{Runner, 4, Columns, kRight}, {Flyer, 3, Wedge, 10, 8}, {Rider, 4, Wedge, 12, kLate}},
     {{Rider, 5, Wedge, 12}, {Runner, 4, Columns, kLeft}, {Flyer, 3, Line, 0, kSoon}}},
    // 19. The whole army, rank by rank, as far as the player can see.
    {{{Normal, 8, Rows}, {Archer, 4, Line, 0, 8}, {Normal, 7, Rows, 0, kLate}},
     {{Shield, 4, Line}, {Normal, 7, Rows, 0, 4}, {Archer, 3, Line, 0, 10}},
     {{Normal, 6, Line, 0, 0, Gant}, {Flyer, 2, Line}, {Normal, 8, Rows, 0, kSoon}},
     {{Brute, 1}, {Normal, 8, Rows, 0, 5}, {Runner, 2, Columns, kLeft}}},
    // 20. The Gant King (added by DayTable) comes with all his Gants.
    {{{Normal, 6, Line, 0, 0, Gant}, {Runner, 8, Swarm, 0, 6, Gant}, {Normal, 6, Line, 0, kSoon, Gant}},
     {{Runner, 12, Columns, kLeft, 0, Gant}, {Brute, 1, Rows, 4, 0, Gant}, {Normal, 6, Line, 0, kSoon, Gant}},
     {{Runner, 16, Columns, kRight, 0, Gant}, {Normal, 9, Line, 0, 8, Gant}}}};
// clang-format on

}  // namespace

const DayScript& HandWrittenDay(int day) { return kScripts[day - 1]; }

}  // namespace drask
