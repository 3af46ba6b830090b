import { feature } from "#core/feature.ts";

export default feature({
  key: "search",
});
