import { setTimeout as wait } from "node:timers/promises";
import type { Id } from "#common/api.ts";
import { comment } from "#common/records/comment.ts";
import { post } from "#common/records/post.ts";
import { reaction } from "#common/records/reaction.ts";
import type { Store } from "#server/engine/data/store.ts";

const emojis = ["👏", "🎉", "❤️", "🚀"];

/** Creates posts on the news wall, each with thirty reactions and five comments. */
export function writePosts(store: Store, number: number): void {
  const people = store.all<{ id: Id }>("SELECT id FROM user LIMIT 5000").map(({ id }) => id);
  const somebody = (place: number) => people[place % people.length]!;
  for (let place = 0; place < number; place += 1) {
    const createdAt = new Date(Date.UTC(2020, 0, 1) + place * 3_600_000).toISOString();
    const moment = { createdAt, updatedAt: createdAt };
    const postId = store.insert(post, { text: `Новина ${(place * 7919) % number}`, userId: somebody(place), ...moment });
    for (let giver = 0; giver < 30; giver += 1)
      store.insert(reaction, { text: emojis[giver % emojis.length]!, postId, userId: somebody(place + giver), ...moment });
    for (let turn = 0; turn < 5; turn += 1)
      store.insert(comment, { text: "Чудово!", postId, userId: somebody(place * 3 + turn), ...moment });
  }
}

/** Publishes a post with notifications for all employees, and reports how long other requests wait. */
export async function publish({ url, token }: { url: string; token: string }): Promise<void> {
  const headers = { Authorization: `Bearer ${token}` };
  for (const turn of ["first", "second"]) {
    const publishing = fetch(`${url}/api/posts`, { method: "POST", headers, body: JSON.stringify({ text: "Everybody hears of this" }) });
    let longest = 0;
    for (const end = performance.now() + 3000; performance.now() < end;) {
      const asked = performance.now();
      await (await fetch(`${url}/api/positions?page=1&perPage=25&orderBy=updated_at&orderDir=DESC`, { headers })).text();
      longest = Math.max(longest, performance.now() - asked);
      await wait(3);
    }
    if (!(await publishing).ok) throw new Error("The post was refused");
    console.log(`  ${turn} one told      others waited ${longest.toFixed(1)} ms at most`);
  }
}
