import { feature } from "#core/feature.ts";

export default feature({
  key: "notifications",
  // what a notification tells of may be gone by now, which is no reason to take the page away
  errors: { 404: { skip: ["/notifications", "/assistant"] } },
});
