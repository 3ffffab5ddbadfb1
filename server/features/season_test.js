import assert from 'node:assert/strict';
import { test } from 'node:test';
import { DAY, unixSeconds } from '../frame/calendar.js';
import { testServer } from '../testing/test_server.js';

test("a newcomer's first days have no event", async (t) => {
  const server = await testServer(t, { settings: { newcomerDays: 2 } });
  const [season, next] = [server.calendar.season('season', 30), server.calendar.season('season', 31)];
  const startFor = (createdAt) => {
    server.time = season.start + 5 * DAY;
    const { EVENT_KEY_EVENT_BOSS } = server.dictionary.values({ role: 0, createdAt });
    return JSON.parse(EVENT_KEY_EVENT_BOSS).StartDate;
  };
  assert.equal(startFor(0), unixSeconds(season.start));
  assert.equal(startFor(season.start + 4 * DAY), unixSeconds(season.start + 6 * DAY));
  assert.equal(startFor(season.end - DAY), unixSeconds(next.start));
});
