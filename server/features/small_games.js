// Tells the game of the dice event and the lucky chest: of each the season that runs, else the next.
import { unixSeconds } from '../frame/calendar.js';

export default function smallGames({ calendar, dictionary, remote }) {
  function schedule(name, player = undefined) {
    const { number, start, end } = calendar.coming(name, player);
    return { Season: number, StartDate: unixSeconds(start), EndDate: unixSeconds(end) };
  }

  remote.set('CONFIG_EVENT_DICE', () => ({ IsOn: true, ...schedule('dice') }));
  dictionary.set('CONFIG_EVENT_LUCKY_CHEST', (player) => schedule('luckyChest', player));
}
