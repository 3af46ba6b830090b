/*
 * Multiplies the employees of a store by using the existing ones as models, with a new surname,
 * email, tag, skills and contact for each copy. The owner, a tag and a skill must already exist,
 * because their rows are read before the loop and reused in rotation.
 */
import { tag } from "#common/records/tag.ts";
import { skill } from "#common/records/skill.ts";
import { user } from "#common/records/user.ts";
import { readChange, writeChange } from "#server/engine/data/change.ts";
import type { Store } from "#server/engine/data/store.ts";

/** Adds copies of the existing employees until there are `count`. The owner is not copied, because a company has only one. */
export function insertPeople(store: Store, count: number): void {
  const { owner } = store.first<{ owner: string }>("SELECT roleId AS owner FROM user WHERE email = 'owner@vorkan.test'")!;
  const models = store.find(user, "roleId <> ?", owner);
  const [tags, skills] = [store.find(tag, "true"), store.find(skill, "true")];
  const total = store.first<{ existingCount: number }>("SELECT count(*) AS existingCount FROM user")!.existingCount;
  // Counting on from the existing total keeps the numbers in the emails distinct, and nothing is
  // added when there are already enough people.
  for (let index = total; index < count; index += 1) {
    // These fields belong to the model alone, so the copy must not carry them over.
    const { id: _, createdAt, updatedAt, avatar, ...model } = models[index % models.length]!;
    const overrides = {
      lastName: `${models[(index * 7) % models.length]!.lastName} ${index}`,
      email: `person${index}@vorkan.test`,
      tags: [tags[index % tags.length]!.id],
      skills: [0, 1, 2].map((step) => ({ skillId: skills[(index + step) % skills.length]!.id })),
      contacts: [{ type: "telegram", value: `@person${index}` }],
    };
    writeChange(store, user, readChange(store, user, { ...model, ...overrides }));
  }
}
