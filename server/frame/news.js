// What all players are told of one, over their home screens.
import { nameOf } from './cards.js';

export function announceJackpot(server, winner) {
  server.sessions.pushAll('newflash', 'JACKPOT', nameOf(server, winner));
}

// At each of its HP marks, and with 0 at its death.
export function announceWorldBoss(server, hitter, percentLeft) {
  const news = { DisplayName: nameOf(server, hitter), PercentBoss: `${percentLeft}` };
  server.sessions.pushAll('newflash', 'WORLDBOSS', JSON.stringify(news));
}
