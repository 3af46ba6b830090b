import { declareParser } from "../processPool.ts";

const effects = {
  none: () => "done",
  loop() {
    for (;;);
  },
  /** Allocates the memory outside the JavaScript heap, which has its own limit. */
  exhaustMemory() {
    const buffers = Array.from({ length: 10 }, () => Buffer.alloc(50 * 2 ** 20, 1));
    return `${buffers.length} buffers`;
  },
  exit: () => process.exit(),
  returnTooMuch: () => "a".repeat(5 * 2 ** 20),
};

/** Possible effects of a malicious file, for tests. */
export const misbehave = declareParser(import.meta.url, "unreadable", (effect: keyof typeof effects): string => effects[effect]());
