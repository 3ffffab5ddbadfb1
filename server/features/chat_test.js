import assert from 'node:assert/strict';
import { test } from 'node:test';
import { announceJackpot, announceWorldBoss } from '../frame/news.js';
import { cleanLine, hasBadWord } from '../frame/words.js';
import { testServer } from '../testing/test_server.js';

const WORLD = 'global-chat';
const say = (game, line, Chanel = WORLD) =>
  game.emit('chat', { Name: '7003', Chanel, Body: JSON.stringify({ type: 0, ...line }) });
const heard = async (game, channel = WORLD) => (await game.pushed(channel)).map(([line]) => JSON.parse(line));

test('a line bears the name of who logged in, and reaches those who subscribed', async (t) => {
  const server = await testServer(t, { settings: { chat: { keptLines: 2 } } });
  const [ada, bob] = [await server.player({ PREF_USER_NAME_DEFAULT: 'Guest0000001' }), await server.player()];
  await ada.emit('chat', { Name: '7004' });
  await say(ada, { id: bob.id, name: 'Admin', avatar: 'http://spy', msg: 'one' });
  assert.deepEqual(await heard(ada), [{ id: ada.id, name: 'Guest0000001', avatar: '', msg: 'one', type: 0 }]);
  assert.deepEqual(await heard(bob), []);

  assert.equal((await say(ada, { msg: 'too soon' })).Status, 0);
  server.time += 3000;
  for (const line of [{ msg: 'x'.repeat(251) }, { msg: ' \n' }, { msg: 'abc', type: 1 }, { msg: '1', type: 2 }])
    assert.equal((await say(ada, line)).Status, 0);
  assert.equal((await say(ada, { msg: 'abroad' }, 'country-XX')).Status, 0);
  await say(bob, { msg: 'at home' }, 'country-UN');
  assert.equal((await heard(ada, 'country-UN')).length, 1);

  await ada.emit('chat', { Name: '7005' });
  for (const msg of ['two', 'three']) {
    server.time += 3000;
    await say(bob, { msg });
  }
  assert.deepEqual(await heard(ada), []);
  const history = JSON.parse(await ada.emit('chat', { Name: '7002', Chanel: WORLD }));
  assert.deepEqual(history.map(({ msg }) => msg), ['two', 'three']);
});

test('a crowd of accounts at one address leaves the chat to others', async (t) => {
  const server = await testServer(t, { settings: { limits: { chatLinesAtOnce: 3, chatLinesPerSecond: 0 } } });
  const crowd = await Promise.all(Array.from({ length: 5 }, () => server.player()));
  await crowd[0].emit('chat', { Name: '7004' });
  for (const game of crowd) await say(game, { msg: 'buy' });
  assert.equal((await heard(crowd[0])).length, 3);
});

test('no letter is piled up with marks until it covers the lines around it', async (t) => {
  const server = await testServer(t);
  const ada = await server.player();
  for (const mark of ['\u0301', '\u0301\u200d']) {
    assert.equal(cleanLine(server, 0, `a${mark.repeat(100)}b`), `a${mark.repeat(2)}b`);
    await assert.rejects(ada.ask('SET_NAME', { DisplayName: `Adelina${mark.repeat(6)}` }), /not allowed/);
  }
  for (const written of ['ที่นี่', 'क़ीं', 'Tiê\u0301ng Viê\u0323\u0302t', 'مُحَمَّدٌ']) assert.equal(cleanLine(server, 0, written), written);
});

test('bad words and links are masked, and harmless ones are not', async (t) => {
  const server = await testServer(t);
  for (const [written, shown] of [
    ['Oh SHIT!', 'Oh ****!'],
    ['sh\u200bit', '****'],
    ['a classic from Scunthorpe', 'a classic from Scunthorpe'],
    ['你是傻逼吗', '你是**吗'],
    ['see cheats.com/gold now', 'see *************** now'],
    ['wait.come back\n\u202ev1.2', 'wait.come back v1.2'],
  ])
    assert.equal(cleanLine(server, 0, written), shown);
  assert.deepEqual(['shit99', 'Assistant'].map((name) => hasBadWord(server, name)), [true, false]);
});

test('everybody hears of a jackpot and of the world boss', async (t) => {
  const server = await testServer(t);
  const bob = await server.player();
  announceJackpot(server, { name: 'Ada' });
  announceWorldBoss(server, { name: 'Ada' }, 0);
  assert.deepEqual(await bob.pushed('newflash'), [
    ['JACKPOT', 'Ada'],
    ['WORLDBOSS', '{"DisplayName":"Ada","PercentBoss":"0"}'],
  ]);
});
