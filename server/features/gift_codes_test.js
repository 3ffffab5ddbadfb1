import assert from 'node:assert/strict';
import { test } from 'node:test';
import { DAY } from '../frame/calendar.js';
import { testServer } from '../testing/test_server.js';

const rewards = { Gold: 500 };
const codes = { One: { rewards, players: 1 }, OLD: { rewards, until: '2026-01-01' }, ODD: { rewards, until: '1.5.26, noon' }, NEXT: { rewards, version: 2 } };
const claim = (player, GiftCode) => player.ask('CLAIM_GIFTCODE_REQUEST', { GiftCode, Version: 1 });

test('a code gives once, and each refusal has its number', async (t) => {
  const server = await testServer(t, { settings: { giftCodes: { codes } } });
  const [ada, bob] = [await server.player(), await server.player()];
  assert.deepEqual((await claim(ada, 'one')).Rewards, { Gold: '500' });
  await assert.rejects(claim(ada, 'ONE'), { Error: 2002 });
  for (const [code, Error] of Object.entries({ ONE: 2001, constructor: 2003, OLD: 2004, ODD: 2004, NEXT: 2005 }))
    await assert.rejects(claim(bob, code), { Error });
});

test('guessing ends after ten tries, for an hour', async (t) => {
  const server = await testServer(t, { settings: { giftCodes: { codes } } });
  const eve = await server.player();
  for (let guess = 0; guess < 10; ++guess) await assert.rejects(claim(eve, `${guess}`), { Error: 2003 });
  await assert.rejects(claim(eve, 'ONE'), { Error: 1 });
  server.time += DAY / 24;
  await claim(eve, 'ONE');
});
