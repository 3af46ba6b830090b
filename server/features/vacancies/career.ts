/*
 * Serves the career page to visitors without a session. Both routes pick vacancies by the same
 * condition and build their response in `careerResponse`, which limits records to public fields
 * and adds the settings. The setting that turns the page off affects the list, not a single
 * vacancy.
 */
import type { Id } from "#common/api.ts";
import { publicProperties, vacancy } from "#common/records/vacancy.ts";
import { publicRoute, type OpenCall } from "../../engine/call.ts";
import type { Store } from "../../engine/data/store.ts";
import { recordsForVisitors, type PublicProperties } from "../../engine/data/visitors.ts";
import { notFound, HttpError } from "../../engine/httpError.ts";
import type { Feature } from "../../engine/feature.ts";
import { settingOf } from "../../engine/settings.ts";
import { publicLocationOf } from "./publicLocation.ts";
import { careerKeys } from "./notifications.ts";

/**
 * Visitors get only the fields named here, so a new column stays private until it is added.
 */
const publicFields: PublicProperties = {
  vacancy: publicProperties,
  location: ["name", "country", "city", "postalCode", "address"],
  employment: ["name"],
};

/**
 * Shared by the list, its total and the lookup of one vacancy, which keeps them in agreement.
 */
const isListed = "isPublished AND status = 'open'";

const isActive = (store: Store) => settingOf(store, careerKeys.isActive) === "true";
const findListed = (store: Store, id: Id) => store.find(vacancy, `id = ? AND ${isListed}`, id)[0];

/** Company settings shown on the career page. */
function settingsOf(store: Store) {
  // Every key in `careerKeys` is sent to visitors, so adding one there publishes its value.
  const keys = ["main.name", ...Object.values(careerKeys)];
  return Object.fromEntries(keys.map((key) => [key, { key, value: settingOf(store, key) }]));
}

/** Responds with the public details of vacancies and with the company's name. */
function careerResponse<Result extends Id | Id[]>({ store }: OpenCall, result: Result, total?: number) {
  const data = recordsForVisitors(store, vacancy.kind, [result].flat(), publicFields);
  // `publicOffice` must itself be a public field, or this condition would not see it. The place is
  // written into the record in `data`.
  for (const found of Object.values(data.vacancy ?? {})) if (found.publicOffice) Object.assign(found, publicLocationOf(store, found.id));
  // Compares with undefined, so a total of 0 is still sent.
  return { data: { ...data, settings: settingsOf(store) }, result, ...(total !== undefined && { meta: { total } }) };
}

/** The public career site. A vacancy can be opened by its URL even if the list is disabled. */
export const careerRoutes = [
  publicRoute("GET", "/vacancies/x/career", (call) => {
    const { store, query } = call;
    if (!isActive(store)) throw notFound();
    const size = Math.min(query.count("perPage") ?? 10, 100);
    // Page 3 at a size of 10 skips 20 rows. Sorting by id as well keeps vacancies with equal times
    // in a fixed order, so none repeats or is lost between pages.
    const found = store.all<{ id: Id }>(
      `SELECT id FROM vacancy WHERE ${isListed} ORDER BY updatedAt DESC, id LIMIT ? OFFSET ?`,
      size,
      ((query.count("page") ?? 1) - 1) * size,
    );
    const { total } = store.first<{ total: number }>(`SELECT count(*) AS total FROM vacancy WHERE ${isListed}`)!;
    return careerResponse(
      call,
      found.map(({ id }) => id),
      total,
    );
  }),
  publicRoute("GET", "/vacancies/x/career/:id", (call) => {
    const found = findListed(call.store, call.params.id!);
    // the settings say whether the page can link to the list of vacancies
    if (!found) throw new HttpError(404, "notFound", undefined, { settings: settingsOf(call.store) });
    return careerResponse(call, found.id);
  }),
];

/**
 * Follows the routes: with an id the vacancy must be listed, without one the page must be on.
 */
export const careerPages: Feature["publicPages"] = { "/x/career": (store, id) => (id ? !!findListed(store, id) : isActive(store)) };
