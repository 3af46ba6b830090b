import type { Id } from "#common/api.ts";
import { publicMembers, vacancy } from "#common/records/vacancy.ts";
import { open, type OpenCall } from "../../engine/call.ts";
import { showVisitors, type Shown } from "../../engine/data/visitors.ts";
import { notFound } from "../../engine/refusal.ts";
import { settingOf } from "../../engine/settings.ts";
import { placeOf } from "./place.ts";
import { careerKeys } from "./news.ts";

const shown: Shown = {
  vacancy: publicMembers,
  location: ["name", "country", "city", "postalCode", "address"],
  employment: ["name"],
};

const listed = "isPublished AND status = 'open'";

/** What strangers get: the vacancies as far as they are public, and what the career page says of the company. */
function answer<Result extends Id | Id[]>({ store }: OpenCall, result: Result, total?: number) {
  const data = showVisitors(store, vacancy.kind, [result].flat(), shown);
  for (const found of Object.values(data.vacancy ?? {})) if (found.publicOffice) Object.assign(found, placeOf(store, found.id));
  const settings = ["main.name", ...Object.values(careerKeys)].map((key) => [key, { key, value: settingOf(store, key) }]);
  return { data: { ...data, settings: Object.fromEntries(settings) }, result, ...(total !== undefined && { meta: { total } }) };
}

/** The career site, open to everybody. A single vacancy is there for whoever has its address, also without the list. */
export const careerRoutes = [
  open("GET", "/vacancies/x/career", (call) => {
    const { store, query } = call;
    if (settingOf(store, careerKeys.isActive) !== "true") throw notFound();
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
    const [found] = call.store.find(vacancy, `id = ? AND ${listed}`, call.params.id!);
    if (!found) throw notFound();
    return answer(call, found.id);
  }),
];
