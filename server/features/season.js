// Tells the game of the seasonal event: the season whose exchange is still open, else the next, which it waits for.
import { DAY, unixSeconds } from '../frame/calendar.js';

export default function season(server) {
  const { calendar, dictionary } = server;

  dictionary.set('EVENT_KEY_EVENT_BOSS', (player) => {
    const { exchangeDays, editions, version } = server.settings.season;
    const last = calendar.season('season');
    const from = calendar.endOfFirstDays(player);
    const isOver = server.now() >= last.end + exchangeDays * DAY || from >= last.end;
    const { number, start, end } = isOver ? calendar.season('season', last.number + 1) : last;
    return {
      Season: number,
      StartDate: unixSeconds(Math.max(start, from)),
      EndDate: unixSeconds(end),
      EndDateExchange: unixSeconds(end + exchangeDays * DAY),
      Version: version,
      ...editions.at(number % editions.length),
    };
  });
}
