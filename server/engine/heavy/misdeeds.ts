import { declareParser } from "../processPool.ts";

const deeds = {
  nothing: () => "done",
  loop() {
    for (;;);
  },
  /** Exceeds the limit outside the engine's heap. */
  eat() {
    const eaten = Array.from({ length: 10 }, () => Buffer.alloc(50 * 2 ** 20, 1));
    return `${eaten.length} buffers`;
  },
  die: () => process.exit(),
  talk: () => "a".repeat(5 * 2 ** 20),
};

/** Possible effects of a malicious file, for tests. */
export const misbehave = declareParser(import.meta.url, "unreadable", (deed: keyof typeof deeds): string => deeds[deed]());
