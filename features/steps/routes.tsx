/*
 * Declares the routes of the steps section; its list, create and edit pages share one placeholder
 * element.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="steps:navMenu.steps" />;

export const stepsRoutes = dictionaryRoutes("steps", {
  module: "recruiting",
  list: unbuilt,
  create: unbuilt,
  edit: unbuilt,
  opensRecord: false,
});
