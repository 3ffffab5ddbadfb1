// One source of the game's configuration: texts by key, some fixed in the settings, some worked out by features.
export class Config {
  #fixed;
  #makers = new Map();

  constructor(fixed) {
    this.#fixed = fixed;
  }

  // `make(player)` is asked each time the values go out; those of a page go to nobody in particular. What is no text
  // travels as JSON.
  set(key, make) {
    if (this.#makers.has(key)) throw new Error(`"${key}" is configured twice`);
    this.#makers.set(key, make);
  }

  values(player = undefined) {
    const made = Object.fromEntries([...this.#makers].map(([key, make]) => [key, make(player)]));
    const asText = ([key, value]) => [key, typeof value === 'string' ? value : JSON.stringify(value)];
    return Object.fromEntries(Object.entries({ ...made, ...this.#fixed() }).map(asText));
  }
}
