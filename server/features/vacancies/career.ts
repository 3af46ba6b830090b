import type { Id } from "#common/api.ts";
import { publicProperties, vacancy } from "#common/records/vacancy.ts";
import { open, type OpenCall } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { showVisitors, type Shown } from "../../engine/data/visitors.ts";
import { notFound, HttpError } from "../../engine/refusal.ts";
import type { Feature } from "../../engine/feature.ts";
import { settingOf } from "../../engine/settings.ts";
import { placeOf } from "./place.ts";
import { careerKeys } from "./news.ts";

const shown: Shown = {
  vacancy: publicProperties,
  location: ["name", "country", "city", "postalCode", "address"],
  employment: ["name"],
};

const listed = "isPublished AND status = 'open'";

const isActive = (store: Store) => settingOf(store, careerKeys.isActive) === "true";
const find = (store: Store, id: Id) => store.find(vacancy, `id = ? AND ${listed}`, id)[0];

/** Company settings shown on the career page. */
function settingsOf(store: Store) {
  const keys = ["main.name", ...Object.values(careerKeys)];
  return Object.fromEntries(keys.map((key) => [key, { key, value: settingOf(store, key) }]));
}

/** Responds with the public details of vacancies and with the company's name. */
function answer<Result extends Id | Id[]>({ store }: OpenCall, result: Result, total?: number) {
  const data = showVisitors(store, vacancy.kind, [result].flat(), shown);
  for (const found of Object.values(data.vacancy ?? {})) if (found.publicOffice) Object.assign(found, placeOf(store, found.id));
  return { data: { ...data, settings: settingsOf(store) }, result, ...(total !== undefined && { meta: { total } }) };
}

/** The public career site. A vacancy can be opened by its address even if the list is disabled. */
export const careerRoutes = [
  open("GET", "/vacancies/x/career", (call) => {
    const { store, query } = call;
    if (!isActive(store)) throw notFound();
    const size = Math.min(query.count("perPage") ?? 10, 100);
    const found = store.all<{ id: Id }>(
      `SELECT id FROM vacancy WHERE ${listed} ORDER BY updatedAt DESC, id LIMIT ? OFFSET ?`,
      size,
      ((query.count("page") ?? 1) - 1) * size,
    );
    const { total } = store.first<{ total: number }>(`SELECT count(*) AS total FROM vacancy WHERE ${listed}`)!;
    return answer(
      call,
      found.map(({ id }) => id),
      total,
    );
  }),
  open("GET", "/vacancies/x/career/:id", (call) => {
    const found = find(call.store, call.params.id!);
    // after a vacancy was closed, its visitors may want to see others
    if (!found) throw new HttpError(404, "notFound", undefined, { settings: settingsOf(call.store) });
    return answer(call, found.id);
  }),
];

export const careerPages: Feature["publicPages"] = { "/x/career": (store, id) => (id ? !!find(store, id) : isActive(store)) };
