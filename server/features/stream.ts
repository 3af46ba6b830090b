import { userRoute } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";

/** Live events for open pages. With `shared`, all tabs of a browser use the same stream. */
export const stream: Feature = {
  routes: [
    userRoute("GET", "/sse", ({ service, tenant, person, session, page, query, response }) => {
      service.events.open({ tenant, user: person.id, session, page, isShared: query.text("shared") === "true", response });
      return undefined;
    }),
  ],
};
