/*
 * Fills the news wall with posts, and separately times how publishing affects other requests. The
 * filling works directly on a store and needs existing users, while the timing goes over HTTP to a
 * running service and needs a token.
 */
import { setTimeout as wait } from "node:timers/promises";
import type { Id } from "#common/api.ts";
import { comment } from "#common/records/comment.ts";
import { post } from "#common/records/post.ts";
import { reaction } from "#common/records/reaction.ts";
import { hour } from "#server/engine/clock.ts";
import type { Store } from "#server/engine/data/store.ts";

const emojis = ["👏", "🎉", "❤️", "🚀"];

/** Creates posts on the news wall, each with thirty reactions and five comments. */
export function insertPosts(store: Store, count: number): void {
  const people = store.all<{ id: Id }>("SELECT id FROM user LIMIT 5000").map(({ id }) => id);
  // Wraps around, so that an index beyond the last person starts again from the first.
  const personAt = (index: number) => people[index % people.length]!;
  for (let index = 0; index < count; index += 1) {
    // One post per hour: 10,000 posts cover about 417 days.
    const createdAt = new Date(Date.UTC(2020, 0, 1) + index * hour).toISOString();
    const timestamps = { createdAt, updatedAt: createdAt };
    // Multiplying by a prime shuffles the numbers.
    const postId = store.insert(post, { text: `Новина ${(index * 7919) % count}`, userId: personAt(index), ...timestamps });
    // Thirty neighbours in the list react, so nobody reacts twice to a post if there are at least
    // thirty people.
    for (let reactionIndex = 0; reactionIndex < 30; reactionIndex += 1)
      store.insert(reaction, {
        text: emojis[reactionIndex % emojis.length]!,
        postId,
        userId: personAt(index + reactionIndex),
        ...timestamps,
      });
    for (let commentIndex = 0; commentIndex < 5; commentIndex += 1)
      store.insert(comment, { text: "Чудово!", postId, userId: personAt(index * 3 + commentIndex), ...timestamps });
  }
}

/** Publishes a post with notifications for all employees, and reports how long other requests wait. */
export async function timePublishing({ url, token }: { url: string; token: string }): Promise<void> {
  const headers = { Authorization: `Bearer ${token}` };
  for (const attempt of ["first", "second"]) {
    // Not awaited here, so that the requests below run while the post is being published.
    const publishing = fetch(`${url}/api/posts`, { method: "POST", headers, body: JSON.stringify({ text: "News for everybody" }) });
    let longest = 0;
    // Probes for three seconds, one request after another, and keeps only the slowest. A stall of
    // the service shows up as one long wait.
    for (const end = performance.now() + 3000; performance.now() < end;) {
      const startedAt = performance.now();
      await (await fetch(`${url}/api/positions?page=1&perPage=25&orderBy=updated_at&orderDir=DESC`, { headers })).text();
      longest = Math.max(longest, performance.now() - startedAt);
      await wait(3);
    }
    // The outcome is checked only after the probing, because awaiting it earlier would hide the
    // waits.
    if (!(await publishing).ok) throw new Error("The post was refused");
    console.log(`  ${attempt} post          others waited ${longest.toFixed(1)} ms at most`);
  }
}
