import { publicRoute, userRoute } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { invalidFields, HttpError } from "../engine/httpError.ts";
import { startDemo } from "./tenants/public.ts";

export const system: Feature = {
  routes: [
    // Moves the clock, which only tests can do. Jobs that are due by then run before the response.
    publicRoute("POST", "/system/clock", async ({ service, body }) => {
      if (!service.settings.test) throw new HttpError(404, "noAddress");
      const now = new Date(String(body.now));
      if (Number.isNaN(now.getTime())) throw invalidFields({ now: "moment" });
      service.clock.moveTo(now);
      await service.jobs.runDue();
      return { now: service.clock.now() };
    }),
    // Adds demo data, like "POST /tenants/demo". The client's `loadSeeds` uses this address.
    userRoute("GET", "/system/seeds", (call) => startDemo(call, { withDemo: true, isReplacing: false })),
    userRoute("GET", "/system/seeds/status", ({ tenant }) => {
      if (tenant.demoLoading) throw new HttpError(503, "replacing");
      return { success: true };
    }),
  ],
};
