/*
 * Checks who may read and change groups, their member lists and their walls, by sending requests
 * as people with chosen permissions and roles. One server and its store are shared by all tests
 * and not reset between them. Each test therefore creates its own groups, and assertions look for
 * their ids instead of counting everything. Groups are mostly inserted straight into the store, so
 * that the setup does not depend on the rules being tested.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { Id } from "#common/api.ts";
import { group, groupsMembers, type GroupMemberRole } from "#common/records/group.ts";
import { assign as assignForm, makeForm } from "./surveys/testing.ts";
import { startTesting, type ApiResponse, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
// `void` drops the assigned value, because vitest takes a function returned from this hook as a
// teardown.
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

const [read, write, assign] = ["groups.module.read", "groups.module.write", "groups.information.assign"];
/** Permissions to read the employees of all offices. */
const readEmployees = ["users.module.read", "users.location.other.read"];

/**
 * Writes to the store directly, so no permission is checked. The order of `people` becomes the
 * order of the rows, which `membersOf` relies on. `values` come last and can replace the defaults,
 * such as the name.
 */
function makeGroup(people: [Id, GroupMemberRole][] = [], values: object = {}): Id {
  const id = vorkan.store.insert(group, { name: "Runners", description: "Every Sunday", postsEnabled: true, ...values });
  for (const [userId, type] of people) vorkan.store.insert(groupsMembers, { groupId: id, userId, type });
  return id;
}
/**
 * Reads the store instead of the API, so the result does not depend on what the person in the test
 * may see. Row ids are left out, so that lists can be compared with plain objects.
 */
const membersOf = (id: Id) =>
  vorkan.store.find(groupsMembers, "groupId = ? ORDER BY _row", id).map(({ userId, type }) => ({ userId, type }));

describe("a group", () => {
  /** Actions that are not listed are refused. */
  const cases: [who: string, keys: string[], role: GroupMemberRole | undefined, can: Record<string, boolean>][] = [
    ["its head", [], "head", { read: true, add: true }],
    ["a member", [], "member", { read: true }],
    ["a stranger", [], undefined, {}],
    ["a user who can read groups", [read], undefined, { read: true }],
    ["a user who manages groups", [read, write], undefined, { read: true, change: true, remove: true, delete: true }],
    ["a user who assigns members", [read, assign], undefined, { read: true, add: true }],
    ["a member who manages groups", [write], "member", { read: true, change: true, remove: true, delete: true }],
    ["the owner", ["owner"], undefined, { read: true, change: true, add: true, remove: true, delete: true }],
  ];
  // Tries every action and compares the outcomes with the table. Ann is a member from the start
  // and shows whether removing works; Bo is not, and shows whether adding works.
  it.each(cases)("lets %s do only what their permissions and role allow", async (_, keys, role, can) => {
    const [ann, bo] = [vorkan.person().id, vorkan.person().id];
    const person = vorkan.person(keys);
    // The person's own membership is part of every list that is sent. Otherwise each replacement
    // would also ask for their own removal and mix up the two questions.
    const ownMembership: [Id, GroupMemberRole][] = role ? [[person.id, role]] : [];
    const id = makeGroup([...ownMembership, [ann, "member"]]);
    const membersWith = (ids: Id[]) => [
      ...ownMembership.map(([userId, type]) => ({ userId, type })),
      ...ids.map((userId) => ({ userId, type: "member" })),
    ];
    // Ignores the status and returns the members that are stored afterwards, so a refused request
    // counts as no change, whatever the answer looks like.
    const replaceMembers = async (ids: Id[]) => {
      await person.patch(`/groups/${id}`, { members: membersWith(ids) });
      return membersOf(id).map(({ userId }) => userId);
    };
    const isOk = ({ status }: ApiResponse) => status === 200;
    const [canRead, canListHeads, canListMembers] = (
      await Promise.all(["", "/heads", "/members"].map((path) => person.get(`/groups/${id}${path}`)))
    ).map(isOk);
    // The lists of heads and members must follow the same rule as the group itself.
    expect([canListHeads, canListMembers]).toEqual([canRead, canRead]);
    // The properties are evaluated from top to bottom, and the order matters: Bo is added before
    // the list is emptied, and the group is deleted last, because nothing could be tried on it
    // afterwards. For a head, Bo appears after the first list, but Ann is still there after the
    // empty one, so `add` is true and `remove` is false.
    const allowed = {
      read: canRead,
      list: (await person.get("/groups")).body.result.includes(id),
      change: isOk(await person.patch(`/groups/${id}`, { name: "Joggers" })),
      add: (await replaceMembers([ann, bo])).includes(bo),
      remove: !(await replaceMembers([])).includes(ann),
      delete: isOk(await person.delete(`/groups/${id}`)),
    };
    // The table names only what is allowed, and `can` overrides the refusals. `list` is not in the
    // table, because a group must be listed exactly when it can be read.
    expect(allowed).toEqual({ read: false, change: false, add: false, remove: false, delete: false, ...can, list: can.read ?? false });
  });

  it("can be created only with permission to manage groups", async () => {
    // Assigning members is not enough to create a group.
    expect((await vorkan.person([read, assign]).post("/groups", { name: "Runners" })).status).toBe(403);
    // The spaces around the name must be trimmed. The empty list of members shows that the creator
    // does not join the group automatically.
    const { status, body } = await vorkan.person([read, write]).post("/groups?relations=member", { name: " Runners ", postsEnabled: true });
    expect([status, body.data.group[body.result]]).toEqual([
      200,
      expect.objectContaining({ name: "Runners", postsEnabled: true, members: [] }),
    ]);
  });
});

describe("the list of a group's members", () => {
  let hr: SignedIn;
  // Created in a hook, because `vorkan` does not exist yet while the tests are being collected.
  beforeAll(() => void (hr = vorkan.person([read, write, assign])));

  it("keeps existing members, and contains everyone once, with the last role that was sent", async () => {
    const [ann, bo, cy] = [vorkan.person().id, vorkan.person().id, vorkan.person().id];
    const id = makeGroup([
      [ann, "member"],
      [bo, "head"],
    ]);
    // Row ids from before the change, to prove below that existing rows are kept and not deleted
    // and inserted again.
    const before = vorkan.store.find(groupsMembers, "groupId = ? ORDER BY _row", id).map((row) => row.id);
    // Ann is sent twice, first as a member and then as a head. She must end up as a head, in one
    // row, at her old position.
    const members = [
      { userId: ann, type: "member" },
      { userId: bo, type: "head" },
      { userId: cy, type: "head" },
      { userId: ann, type: "head" },
    ];
    const { body } = await hr.patch(`/groups/${id}?relations=member`, { members });
    expect(membersOf(id)).toEqual([ann, bo, cy].map((userId) => ({ userId, type: "head" })));
    expect(body.data.group[id].members.slice(0, 2)).toEqual(before);
    // The response must also contain the users behind the rows, including Cy, who is new.
    expect(Object.keys(body.data.user)).toEqual(expect.arrayContaining([ann, bo, cy]));
  });

  it("adds and removes single members, without affecting other changes", async () => {
    const [ann, bo, cy] = [vorkan.person().id, vorkan.person().id, vorkan.person().id];
    const id = makeGroup([
      [ann, "member"],
      [bo, "head"],
    ]);
    const change = (members: object) => hr.patch(`/groups/${id}`, { members });
    await change({ remove: [ann] });
    // Bo is already a head and must remain one: `add` does not change the role of existing
    // members, unlike a complete list.
    await change({ add: [cy, bo].map((userId) => ({ userId, type: "member" })) });
    expect(membersOf(id)).toEqual([
      { userId: bo, type: "head" },
      { userId: cy, type: "member" },
    ]);
  });

  it("tells all readers about a few new members, but tells each of many only about themselves", async () => {
    const [reader, member] = [vorkan.person(readEmployees), vorkan.person()];
    // Both pages have to be open before the groups are created, or they would miss the events.
    const pages = await Promise.all([reader.page("reader"), member.page("member")]);
    // `member` is always among the new members, and the others are new users. The counts for 40
    // members are only right if `received` leaves out the events of the earlier call, so the two
    // calls below must run one after the other.
    const countEvents = async (count: number) => {
      const members = [member.id, ...Array.from({ length: count - 1 }, () => vorkan.person().id)];
      await hr.post("/groups", { name: "Skiers", members: members.map((userId) => ({ userId, type: "member" })) });
      const received = await Promise.all(pages.map((page) => page.received()));
      return received.map((events) => events.filter(({ name }) => name === "users:common.update").length);
    };
    // Each pair holds the events of the reader and of the member. Of 3 new members the reader
    // hears about all, of 40 about none, while the member hears about themselves both times.
    expect([await countEvents(3), await countEvents(40)]).toEqual([
      [3, 1],
      [0, 1],
    ]);
  });

  // The values are functions because the table is built before `hr` is set. Each bad list must be
  // refused with an error for `members` only, and leave the stored members as they were.
  it.each<[string, () => unknown]>([
    ["an unknown user", () => [{ userId: "nobody", type: "member" }]],
    ["an unknown role", () => [{ userId: hr.id, type: "king" }]],
    ["a text instead of a list", () => "all"],
    ["an empty entry", () => [null]],
  ])("refuses %s", async (_, getMembers) => {
    const id = makeGroup([[hr.id, "head"]]);
    const { status, body } = await hr.patch(`/groups/${id}`, { members: getMembers() });
    expect([status, Object.keys(body.fields ?? {})]).toEqual([422, ["members"]]);
    expect(membersOf(id)).toHaveLength(1);
  });

  it("is included on request, and otherwise replaced by the numbers of its members", async () => {
    const id = makeGroup([
      [hr.id, "head"],
      [vorkan.person().id, "member"],
      [vorkan.person([], { status: "blocked" }).id, "member"],
    ]);
    const { data } = (await hr.get("/groups")).body;
    // `membersCount` includes the head and the blocked user, so it is 3. `activeMembers` counts
    // neither of them, so it is 1.
    expect(data.group[id]).toMatchObject({ isLed: true, headsCount: 1, membersCount: 3, activeHeads: 1, activeMembers: 1 });
    expect(data).not.toHaveProperty("groupsMembers");
    const complete = (await hr.get("/groups?relations=member")).body.data;
    // A group holds the ids of membership rows, and each row holds the id of its user, so two
    // lookups lead to a person.
    const members = complete.group[id].members.map((row: Id) => complete.groupsMembers[row]);
    expect(members.map((row: { user: Id; type: string }) => [complete.user[row.user].status, row.type])).toEqual([
      ["active", "head"],
      ["active", "member"],
      ["blocked", "member"],
    ]);
  });

  it("is returned in pages, without dismissed employees", async () => {
    const [ann, bo, archived, cy] = [{}, {}, { status: "archived" as const }, {}].map((values) => vorkan.person([], values).id);
    const id = makeGroup([
      [ann!, "member"],
      [bo!, "head"],
      [archived!, "member"],
      [cy!, "member"],
    ]);
    const page = async (number: number) => {
      const { data, result, meta } = (
        await hr.get(`/groups/${id}/members?relations=user&orderBy=created_at&orderDir=ASC&page=${number}&perPage=1`)
      ).body;
      // The total is 2 of 4 people, because Bo is a head and the third is archived. With one row
      // per page, Ann and Cy must each appear on a page of their own.
      return [meta.total, ...result.map((row: Id) => data.user[data.groupsMembers[row].user].id)];
    };
    // Heads are listed separately. Members added at the same time are sorted by id, so their order varies.
    expect([await page(1), await page(2)].toSorted()).toEqual([ann, cy].map((one) => [2, one]).toSorted());
  });

  it("is excluded from the employees who can be added, but only for readers of the group", async () => {
    const ann = vorkan.person().id;
    const id = makeGroup([[ann, "member"]]);
    // For a person who cannot read the group, the filter must have no effect, because leaving Ann
    // out would reveal that she is a member.
    const listAddable = async (person: SignedIn) => (await person.get(`/users/common?outside=${id}`)).body.result;
    const [forReader, forStranger] = [await listAddable(hr), await listAddable(vorkan.person())];
    expect(forReader).toContain(hr.id);
    expect(forReader).not.toContain(ann);
    expect(forStranger).toEqual(expect.arrayContaining([hr.id, ann]));
  });

  it("can be used to find groups", async () => {
    const ann = vorkan.person().id;
    const id = makeGroup([[ann, "member"]]);
    // A group without Ann, which the filter has to leave out.
    makeGroup([[hr.id, "member"]]);
    expect((await hr.get(`/groups?userIds=${ann}`)).body.result).toEqual([id]);
  });
});

describe("the record of an employee", () => {
  // Returns each group in the employee's record as its name followed by the last names of its
  // included people, such as `["Led", "Boss"]`. A group without included people gives only its
  // name.
  const visibleGroups = async (reader: SignedIn, id: Id, relation = "group_heads") => {
    const {
      user,
      group: groups = {},
      groupsMembers: rows = {},
    } = (await reader.get(`/users/common/${id}?relations=${relation}`)).body.data;
    return (user[id].groups ?? []).map((one: Id) => {
      const { name, members, ...others } = groups[one];
      // Nothing else may be included, such as the description or the numbers of members.
      expect(Object.keys(others)).toEqual(["id", "createdAt", "updatedAt"]);
      return [name, ...members.map((row: Id) => user[rows[row].user].lastName)];
    });
  };

  it("contains all groups for the employee and users who can read the groups of employees, and only groups with heads for others", async () => {
    const ann = vorkan.person([], { lastName: "Ann" });
    const [boss, other] = [vorkan.person([], { lastName: "Boss" }).id, vorkan.person([], { lastName: "Other" }).id];
    makeGroup([[ann.id, "member"]], { name: "Alone" });
    makeGroup(
      [
        [ann.id, "member"],
        [boss, "head"],
        [other, "member"],
      ],
      { name: "Led" },
    );
    const [alone, led] = [["Alone"], ["Led", "Boss"]];
    // Ann sees both of her groups, but even for her, “Led” contains only its head, because the
    // default relation asks for heads.
    expect(await visibleGroups(ann, ann.id)).toEqual([alone, led]);
    expect(await visibleGroups(vorkan.person(readEmployees), ann.id)).toEqual([led]);
    expect(await visibleGroups(vorkan.person([...readEmployees, "users.information.groups.other.read"]), ann.id)).toEqual([alone, led]);
    // Permission to read groups does not reveal the group without heads here. That takes the
    // separate permission for the groups of other employees.
    expect(await visibleGroups(vorkan.person([...readEmployees, read]), ann.id)).toEqual([led]);
    // Complete groups also contain their other members, if the user can read the group.
    expect(await visibleGroups(vorkan.person([...readEmployees, read]), ann.id, "groups")).toEqual([["Led", "Ann", "Boss", "Other"]]);
    // Without permission to read the group, asking for complete groups gives no more than the
    // heads.
    expect(await visibleGroups(vorkan.person(readEmployees), ann.id, "groups")).toEqual([led]);
  });
});

it("assigns a form to all active members of a group", async () => {
  const [ann, bo] = [vorkan.person().id, vorkan.person().id];
  const id = makeGroup([
    [ann, "head"],
    [bo, "member"],
    [vorkan.person([], { status: "archived" }).id, "member"],
  ]);
  const person = vorkan.person(["surveys.module.read", "surveys.module.write", "surveys.users.other.assign"]);
  // Two assignments for three people: the head and the member get the form, the archived one does
  // not.
  expect(await assignForm(person, await makeForm(person), [id], "groups")).toHaveLength(2);
});

describe("the wall of a group", () => {
  const manage = "groups.posts.manage";
  const cases: [who: string, keys: string[], role: GroupMemberRole | undefined, can: Record<string, boolean>][] = [
    ["its head", [], "head", { read: true, write: true, change: true, remove: true }],
    ["a member", [], "member", { read: true }],
    ["a stranger who reads the news wall", ["posts.module.read", "posts.module.write"], undefined, {}],
    ["a user who can read groups", [read], undefined, { read: true }],
    ["a user who manages all walls", [read, manage], undefined, { read: true, write: true, change: true, remove: true }],
  ];
  it.each(cases)("lets %s do only what their permissions and role allow", async (_, keys, role, can) => {
    const [head, person] = [vorkan.person(), vorkan.person(keys)];
    // Reactions have to be allowed, or they would be refused to readers, too, and could not be
    // compared with `canRead`.
    const id = makeGroup([[head.id, "head"], ...(role ? [[person.id, role] as [Id, GroupMemberRole]] : [])], { allowReactions: true });
    const publish = (by: SignedIn) => by.post("/groups/posts", { text: "Shoes on", destination: "groups", destinationId: id });
    const post = (await publish(head)).body.result;
    const isOk = ({ status }: ApiResponse) => status === 200;
    const canRead = isOk(await person.get(`/groups/posts/${post}`));
    // The same rule applies to the list, the general path of posts, and reactions.
    expect([
      (await person.get(`/groups/posts?group=${id}`)).body.result.includes(post),
      isOk(await person.get(`/posts/${post}`)),
      isOk(await person.post("/reactions", { text: "👟", entityId: post, entityType: "posts" })),
    ]).toEqual([canRead, canRead, canRead]);
    // Posts of a group must not appear on the news wall, even for someone who may read it.
    expect((await vorkan.person(["posts.module.read"]).get("/posts")).body.result).not.toContain(post);
    // Evaluated in order, so the post is removed last, after the attempt to change it.
    expect({
      read: canRead,
      write: isOk(await publish(person)),
      change: isOk(await person.patch(`/groups/posts/${post}`, { text: "Shoes off" })),
      remove: isOk(await person.delete(`/groups/posts/${post}`)),
    }).toEqual({ read: false, write: false, change: false, remove: false, ...can });
  });

  it("accepts no posts, reactions and comments while it is switched off", async () => {
    // Being a head is not enough to switch off the wall, so this one also manages groups.
    const head = vorkan.person([read, write]);
    const id = makeGroup([[head.id, "head"]], { allowReactions: true, allowComments: true });
    const publish = () => head.post("/groups/posts", { text: "Shoes on", destination: "groups", destinationId: id });
    const post = (await publish()).body.result;
    const target = { entityId: post, entityType: "posts" };
    // The three requests are sent together. Each call uses another emoji, so the second reaction
    // does not repeat the first.
    const statuses = async (emoji: string) => {
      const sent = [publish(), head.post("/reactions", { text: emoji, ...target }), head.post("/comments", { text: "On", ...target })];
      return (await Promise.all(sent)).map(({ status }) => status);
    };
    // Proves that the same requests succeed while the wall is on, so the refusals below come from
    // the switch alone.
    expect(await statuses("👟")).toEqual([200, 200, 200]);
    await head.patch(`/groups/${id}`, { postsEnabled: false });
    expect(await statuses("👏")).toEqual([403, 403, 403]);
  });

  it("accepts reactions and comments only if the group allows them", async () => {
    const head = vorkan.person();
    // The wall itself stays on, so the post is accepted, and only the two settings can cause the
    // refusals. They apply to the head, too.
    const id = makeGroup([[head.id, "head"]], { allowReactions: false, allowComments: false });
    const post = (await head.post("/groups/posts", { text: "Shoes on", destination: "groups", destinationId: id })).body.result;
    expect((await head.post("/reactions", { text: "👟", entityId: post, entityType: "posts" })).status).toBe(403);
    expect((await head.post("/comments", { text: "On", entityId: post, entityType: "posts" })).status).toBe(403);
  });

  it("is deleted with its group", async () => {
    // A head can delete the group only with permission to manage groups.
    const head = vorkan.person([read, write]);
    const id = makeGroup([[head.id, "head"]]);
    const post = (await head.post("/groups/posts", { text: "Shoes on", destination: "groups", destinationId: id })).body.result;
    await head.delete(`/groups/${id}`);
    expect((await head.get(`/posts/${post}`)).status).toBe(404);
  });
});
