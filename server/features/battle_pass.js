// The season of the battle pass. Points, passes and claims live in the player's save.
import { isoDate } from '../frame/calendar.js';

export default function battlePass(server) {
  server.answer('GET_BATTLEPASS', {}, () => {
    const { number, end, active } = server.calendar.season('battlePass');
    return { CurrentTime: isoDate(server.now()), EndTime: isoDate(end), Season: number, Active: active };
  });
}
