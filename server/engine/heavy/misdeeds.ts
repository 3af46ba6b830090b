import { declareReading } from "../heavy.ts";

const deeds = {
  nothing: () => "done",
  loop() {
    for (;;);
  },
  /** More than a process may take, beside what its engine counts. */
  eat() {
    const eaten = Array.from({ length: 10 }, () => Buffer.alloc(50 * 2 ** 20, 1));
    return `${eaten.length} buffers`;
  },
  die: () => process.exit(),
  talk: () => "a".repeat(5 * 2 ** 20),
};

/** What a file can make its reader do, for tests. */
export const misbehave = declareReading(import.meta.url, "unreadable", (deed: keyof typeof deeds): string => deeds[deed]());
