// Groups of the demo company, some with a wall.
import { groupPostPublished } from "#common/notifications/groups.ts";
import { comment } from "#common/records/comment.ts";
import { group, groupsMembers } from "#common/records/group.ts";
import { post } from "#common/records/post.ts";
import { reaction } from "#common/records/reaction.ts";
import type { Demo } from "../demo/demo.ts";
import { accountHandles, insertPastNotifications } from "./notifications.demo.ts";
import { fillUsers } from "./users.demo.ts";

/** Author, age in days, text, reactions and comments. */
type DemoPost = [by: string, days: number, text: string, reactions?: string, comments?: [by: string, text: string][]];

/**
 * People are given by handle, the key used in the result of `fillUsers`. Nobody may be listed as
 * both head and member of one group, because each listing inserts its own membership row.
 */
type DemoGroup = {
  description?: string;
  /**
   * May be empty, as in “Office move”, which then has no head at all.
   */
  heads: string[];
  members: string[];
  /** Without posts, the group has no wall. */
  posts?: DemoPost[];
  /**
   * Keeps the wall but turns off reactions and comments. Without posts it changes nothing, because
   * both are off then anyway.
   */
  isReadOnly?: boolean;
};

/**
 * The order matters: the position of a group sets its age, and posts are listed from newest to
 * oldest. Posts must be younger than their group, which is 40 days old for the first one and 23
 * days older for each next.
 */
const groups: Record<string, DemoGroup> = {
  "Brand council": {
    description:
      "We keep the name, the signs and the voice of the company in order. Whoever makes something that leaves the house, from a box to a slide, shows it here first.\n\nWe answer within two days and we do not vote: the heads of the group decide, and write down why. Earlier decisions are kept in the knowledge base, together with the files that everybody may use.\n\n- Signs and colours\n- Names of products\n- Texts that strangers read",
    heads: ["admin", "daryna.lysenko"],
    members: ["employee", "hr", "chloe.martin", "viktor.hrytsenko", "yana.klymenko", "maksym.bilous", "tom.baker"],
    posts: [
      [
        "admin",
        0.1,
        "**The sixteen signs are final.** From Monday they replace the old ones on boxes and badges. The files lie in the knowledge base, please do not draw your own.",
        "😍👏",
        [
          ["employee", "Can I have them in white, too?"],
          ["daryna.lysenko", "Added, look into the folder “On dark”."],
        ],
      ],
      ["daryna.lysenko", 3, "Зустріч у четвер о 15:00, тема: колір на воді. Дивимося зразки надворі, тож візьміть куртку.", "🧥"],
      [
        "admin",
        8,
        "A chart may be beautiful, too. This one goes on the cover.",
        "🤩📈",
        [["viktor.hrytsenko", "It took me three evenings. Thank you!"]],
      ],
      [
        "daryna.lysenko",
        21,
        "We have said no to a second typeface. One is enough for everything that we print, and for nearly everything that we say.",
      ],
    ],
  },
  "Frontend guild": {
    description:
      "Everybody who builds what our customers see. We meet **every second Wednesday at 11:00** and show each other what we have learned.",
    heads: ["maksym.bilous"],
    members: [
      "employee",
      "daryna.lysenko",
      "chloe.martin",
      "ostap.fedoruk",
      "yana.klymenko",
      "artem.yefymenko",
      "polina.sydorenko",
      "serhii.rudenko",
    ],
    posts: [
      [
        "maksym.bilous",
        1,
        "On Wednesday Yana shows how she made the calendar four times as fast. Bring your slowest page.",
        "🚀👀",
        [["employee", "Mine needs nine seconds. I am not proud."]],
      ],
      [
        "maksym.bilous",
        15,
        "Notes of the last meeting:\n\n1. Focus must be visible everywhere.\n2. Nobody merges on Friday after four.\n3. Чай закінчився.",
        "🍵",
      ],
    ],
  },
  "Біговий клуб": {
    description: "Щонеділі о дев'ятій біля головного входу. Будь-який темп, кава після фінішу обовʼязкова.",
    heads: ["employee"],
    members: ["hr", "recruiter", "olena.hnatiuk", "taras.shevchuk", "emma.lindqvist", "nazar.petrenko"],
    posts: [
      [
        "employee",
        2,
        "Цієї неділі біжимо вздовж річки: 5 або 10 км, на вибір.",
        "🏃☕",
        [["emma.lindqvist", "I will take the five, twice if the sun is out."]],
      ],
      ["employee", 30, "Минулого місяця ми разом пробігли 412 км. Це звідси до моря!", "🌊🎉"],
    ],
  },
  "Emergency team": {
    description:
      "When something burns, in the kitchen or in the data centre, these people know what to do. Phone numbers hang beside every exit.",
    heads: ["serhii.rudenko", "hr"],
    members: ["admin", "andrii.tkachenko", "yevhen.koval", "kateryna.moroz"],
  },
  "Onboarding buddies": {
    description:
      "We look after new colleagues in their first eight weeks: the first lunch, the first deployment, the first question that seems too silly to ask.",
    heads: ["hr"],
    members: ["emma.lindqvist", "bohdan.savchuk", "khrystyna.yarema", "polina.sydorenko", "mariana.oliinyk"],
    isReadOnly: true,
    posts: [["hr", 5, "Three people start on Monday. Who takes whom? Please write to me until Thursday."]],
  },
  "Data circle": {
    heads: ["viktor.hrytsenko"],
    members: ["alina.boiko", "lukasz.zielinski"],
  },
  "Книжковий клуб": {
    description: "Одна книжка на місяць. Наступну обирає той, хто запізнився.",
    heads: ["olena.hnatiuk"],
    members: ["yuliia.polishchuk", "recruiter", "solomiia.gudz"],
    posts: [["olena.hnatiuk", 11, "У жовтні читаємо «Тигролови». Два примірники лежать на кухні.", "📚"]],
  },
  "Office move": {
    description: "The move is over, and so is this group. It stays for those who look for their chairs.",
    heads: [],
    members: ["admin"],
  },
};

/**
 * Inserts each group, then its memberships, then its posts with their reactions and comments,
 * because the later rows need the ids of the earlier ones.
 */
export function fillGroups(demo: Demo): void {
  const { store } = demo;
  const staff = demo.resultOf(fillUsers);
  // Keeps the order of the handles and drops unknown ones, since `flatMap` flattens an empty list
  // to nothing. If one of three handles is unknown, two ids remain.
  const idsOf = (handles: string[]) => handles.flatMap((handle) => staff.get(handle)?.id ?? []);
  const timestamps = (days: number) => ({ createdAt: demo.ago(days), updatedAt: demo.ago(days) });

  // The index is only needed for the age: “Office move” has index 7, so it is 40 + 7 * 23 = 201
  // days old.
  for (const [index, [name, { description, heads, members, posts = [], isReadOnly = false }]] of Object.entries(groups).entries()) {
    // “Onboarding buddies” has a post but is read-only, so its wall is on while reactions and
    // comments are off. The loops below do not check this, so the data of such a group must not
    // list any.
    const isOpen = posts.length > 0 && !isReadOnly;
    const groupId = store.insert(group, {
      name,
      description,
      postsEnabled: posts.length > 0,
      allowReactions: isOpen,
      allowComments: isOpen,
      ...timestamps(40 + index * 23),
    });
    for (const userId of idsOf(heads)) store.insert(groupsMembers, { groupId, userId, type: "head" });
    for (const userId of idsOf(members)) store.insert(groupsMembers, { groupId, userId, type: "member" });

    // Members come before heads, and this order decides who reacts. If all nine people of “Brand
    // council” exist, its first emoji gets nine reactions, and the second gets six, from `slice(2,
    // 8)`.
    const people = idsOf([...members, ...heads]);
    // Inserts the oldest post first. `toReversed` returns a copy, so the constant keeps its order.
    for (const [by, days, text, emojis = "", comments = []] of posts.toReversed()) {
      const [userId] = idsOf([by]);
      // Without its author, a post is left out together with its reactions and comments.
      if (!userId) continue;
      const postId = store.insert(post, { text, userId, groupId, ...timestamps(days) });
      // Only people from `accountHandles` who belong to the group are notified, and never the
      // author.
      const readers = accountHandles.filter((handle) => handle !== by && [...members, ...heads].includes(handle));
      // The limit is strict: a post that is 0.1 days old is announced with an age of 0.1 * 24 =
      // 2.4 hours, but one that is exactly 3 days old is not announced.
      if (days < 3) insertPastNotifications(demo, groupPostPublished, readers, [[days * 24, { id: groupId, groupName: name }]]);
      // The first emoji has the most reactions.
      for (const [rank, { segment: emoji }] of [...new Intl.Segmenter().segment(emojis)].entries())
        for (const giver of people.slice(rank * 2, people.length - rank))
          store.insert(reaction, { text: emoji, postId, userId: giver, ...timestamps(days * 0.9) });
      for (const [commentIndex, [handle, commentText]] of comments.entries()) {
        const [authorId] = idsOf([handle]);
        if (!authorId) continue;
        // Each comment is newer than the post and the comment before it: under a post that is 10
        // days old, the first two are 8 and 7 days old. The factor reaches 0 at the ninth comment,
        // so a tenth would lie in the future.
        store.insert(comment, { text: commentText, userId: authorId, postId, ...timestamps(days * (0.8 - commentIndex * 0.1)) });
      }
    }
  }
}
