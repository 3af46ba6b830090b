import type { Id } from "#common/api.ts";
import { department } from "#common/records/department.ts";
import { employment } from "#common/records/employment.ts";
import { gender } from "#common/records/gender.ts";
import { level } from "#common/records/level.ts";
import { position } from "#common/records/position.ts";
import { role } from "#common/records/role.ts";
import { tag } from "#common/records/tag.ts";
import { timetable } from "#common/records/timetable.ts";
import { user } from "#common/records/user.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import type { Store } from "../engine/data/store.ts";
import { ownerOf } from "../features/ownership.ts";
import { userByEmail } from "../features/users.ts";
import { accounts, positions, roles, standings } from "./company.ts";
import { detailsOf, type Entry } from "./details.ts";
import { departments, employments, genders, levels, tags, timetables } from "./dictionaries.ts";
import { fillFields } from "./fields.ts";
import { fillHiring } from "./hiring.ts";
import { fillOffices } from "./offices.ts";
import { fillSkills } from "./skills.ts";

const mapValues = <From, To>(from: Record<string, From>, make: (value: From, name: string) => To): Record<string, To> =>
  Object.fromEntries(Object.entries(from).map(([name, value]) => [name, make(value, name)]));

type Owner = ReturnType<typeof ownerOf>;

function fillDictionaries(store: Store, owner: Owner) {
  return {
    roles: mapValues(roles, (permissions, name) =>
      owner && permissions.includes("owner") ? owner.roleId : store.insert(role, { name, permissions }),
    ),
    positions: mapValues(positions, (note, name) => store.insert(position, { name, note })),
    offices: fillOffices(store),
    levels: mapValues(levels, (months, name) => store.insert(level, { name, ordering: Object.values(levels).indexOf(months) + 1 })),
    timetables: mapValues(timetables, (hours, name) => store.insert(timetable, { name, ...hours })),
    employments: mapValues(employments, (note, name) => store.insert(employment, { name, note })),
    genders: mapValues(genders, (icon, name) => store.insert(gender, { name, icon })),
    tags: mapValues(tags, (color, name) => store.insert(tag, { name, color, applications: ["users"] })),
    ...fillSkills(store),
  };
}

/** Puts people into their teams. They are led by the head of the team; a head by that of the team above. */
function fillTeams(store: Store, staff: Map<string, { id: Id; job: string }>): void {
  const headOf = (name?: string) => (name ? staff.get(departments[name]!.head)?.id : undefined);
  const ids = mapValues(departments, ({ note }, name) => store.insert(department, { name, note, headUserId: headOf(name) }));
  for (const [name, { parent }] of Object.entries(departments))
    if (parent) store.update(department, ids[name]!, { parentId: ids[parent]! });
  for (const { id, job } of staff.values()) {
    const team = Object.keys(departments).find((name) => departments[name]!.jobs?.includes(job))!;
    const supervisorUserId = [headOf(team), headOf(departments[team]!.parent)].find((head) => head && head !== id);
    store.update(user, id, { departmentId: ids[team]!, supervisorUserId });
  }
}

/** Fills an empty company. Whoever owns it already takes the place that the demo company's owner would have. */
export function fillCompany(store: Store, people: Entry[], now: Date): void {
  const monthsAgo = (months: number) =>
    new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth() - months, 1 + ((Math.abs(months) * 7) % 28))).toISOString().slice(0, 10);
  const owner = ownerOf(store);
  const chosen = fillDictionaries(store, owner);
  fillHiring(store);
  const fillFieldsOf = fillFields(store);
  const staff = new Map<string, { id: Id; job: string }>();
  for (const [place, entry] of people.entries()) {
    const [firstName, lastName, job, months, address] = entry;
    const email = address ?? `${firstName}.${lastName}@vorkan.test`.toLowerCase();
    const handle = email.split("@")[0]!;
    if (owner && accounts[email] === "Owner") {
      staff.set(handle, { id: owner.id, job });
      continue;
    }
    if (userByEmail(store, email)) continue;
    const nickname = email in accounts ? `${firstName}.${lastName}`.toLowerCase() : handle;
    const body = {
      firstName,
      lastName,
      email,
      roleId: chosen.roles[accounts[email] ?? "Employee"],
      positionId: chosen.positions[job],
      timetableId: chosen.timetables[place % 11 === 6 ? "Half days" : "Full week"],
      employmentId: chosen.employments[place % 11 === 6 ? "Part time" : "Full time"],
      hireDate: monthsAgo(months),
      testPeriod: months < 4 ? monthsAgo(months - 3) : null,
      ...detailsOf(entry, place, nickname, now, chosen),
      ...standings[email],
      dismissalDate: standings[email]?.dismissalType ? monthsAgo(1) : null,
    };
    const id = writeChange(store, user, readChange(store, user, body));
    fillFieldsOf(id, place);
    staff.set(handle, { id, job });
  }
  fillTeams(store, staff);
}
