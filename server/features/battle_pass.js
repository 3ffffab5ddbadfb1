// The season of the battle pass. Points, passes and claims live in the player's save.
import { isoDate } from '../frame/calendar.js';
import { remindBefore } from './mail.js';

export default function battlePass(server) {
  remindBefore(server, 'battlePassEnds', () => {
    const { number, end } = server.calendar.season('battlePass');
    return { number, end, waiting: (id) => giftsOfTiers(server, id, number) };
  });

  server.answer('GET_BATTLEPASS', {}, () => {
    const { number, end, active } = server.calendar.season('battlePass');
    return { CurrentTime: isoDate(server.now()), EndTime: isoDate(end), Season: number, Active: active };
  });
}

// By the key under which the game saves what was taken of each track, and that of having bought it.
const TRACKS = {
  PROGRESS_BATTLE_PASS_FREE: undefined,
  PROGRESS_BATTLE_PASS_PURCHASED: 'BATTLE_PASS_PACK_PURCHASED',
  PROGRESS_BATTLE_PASS_PURCHASED_VIP: 'BATTLE_PASS_PACK_PURCHASED_VIP',
};

// That the player has reached in that season, and not taken.
function giftsOfTiers(server, id, season) {
  const saved = (key) => server.saves.value(id, key, 0);
  if (saved('Season_BattlePass') !== season) return 0;
  const { PointBase, ListRewardFree } = server.table('dataBattlePass');
  const reached = Math.min(ListRewardFree.length, Math.floor(saved('PROGRESS_BATTLE_PASS') / PointBase) + 1);
  const tiers = Array.from({ length: reached }, (_, tier) => tier);
  const owned = Object.entries(TRACKS).filter(([, pass]) => !pass || saved(pass));
  return owned.reduce((count, [taken]) => count + tiers.filter((tier) => !saved(`${taken}${tier}`)).length, 0);
}
