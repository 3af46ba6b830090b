import { signedIn } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";

/** The live events of a page. */
export const stream: Feature = {
  routes: [
    signedIn("GET", "/sse", ({ service, tenant, person, session, page, response }) => {
      service.events.open({ tenant, user: person.id, session, page, response });
      return undefined;
    }),
  ],
};
