/*
 * Answers dashboard widgets that show a number of vacancies, for saved widgets and for previews
 * alike.
 */
import { widgetFilters } from "#common/widgetFilters.ts";
import { signedIn, type Call, type Route } from "../../engine/call.ts";
import { countFor } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { widgetQuery } from "../widgetQuery.ts";

/** How many vacancies a widget counts. Without a status only open ones do. */
export function countWidgets(vacancies: Resource): Route[] {
  async function answer(call: Call) {
    // Without the permission the widget shows 0 instead of failing.
    if (!call.person.may("vacancies.module.read")) return { data: 0 };
    const query = widgetQuery(call, widgetFilters.vacanciesCount, ["status=open"]);
    return { data: await countFor({ ...call, query }, vacancies) };
  }
  // The preview has no `widgetId`, so `widgetQuery` takes its filters from the request.
  return [signedIn("GET", "/vacancies/widgets/count/:widgetId", answer), signedIn("GET", "/vacancies/widgets/count-preview", answer)];
}
