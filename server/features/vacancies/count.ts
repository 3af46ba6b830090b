import { signedIn, type Call } from "../../engine/call.ts";
import { countFor } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { widgetQuery } from "../widgetQuery.ts";

/** The filters of the list, as the dashboard's widgets name them. */
const names = {
  departments: "departmentIds",
  platforms: "platformIds",
  steps: "stepIds",
  locations: "locationIds",
  employments: "employmentIds",
  country: "country",
  vacanciesStatus: "status",
  publicationStatus: "isPublished",
};

/** How many vacancies a widget would count. Without a status only open ones do. */
export const countPreview = (vacancies: Resource) =>
  signedIn("GET", "/vacancies/widgets/count-preview", async (call: Call) => {
    const query = widgetQuery(call, names, ["status=open"]);
    return { data: await countFor({ ...call, query }, vacancies), result: null };
  });
