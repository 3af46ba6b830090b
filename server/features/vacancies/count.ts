import { signedIn, type Call } from "../../engine/call.ts";
import { Query } from "../../engine/http/query.ts";
import { listFor } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";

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
  signedIn("GET", "/vacancies/widgets/count-preview", (call: Call) => {
    const asked = Object.entries(names).map(([name, filter]) => `${filter}=${call.query.list(name).map(encodeURIComponent).join(",")}`);
    const query = new Query(["status=open", ...asked.filter((pair) => !pair.endsWith("="))].join("&"));
    return { data: listFor({ ...call, query }, vacancies, { page: { number: 1, size: 1 } }).total, result: null };
  });
