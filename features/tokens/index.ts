import { feature } from "#core/feature.ts";

/** Personal links to forms and tests. Each worker shows the results of requests about links, and needs one of its permissions. */
export default feature({
  key: "tokens",
  texts: (language) => import(`./texts/${language}.ts`),
  people: { texts: ["tokens"], extensions: [() => import("./people.tsx")] },
  workers: [
    {
      id: "tokens.surveys",
      async worker() {
        const [{ linksWorker }, { surveyLinks }] = await Promise.all([import("./links/linksWorker.ts"), import("./links/linkTypes.ts")]);
        return linksWorker(surveyLinks);
      },
      permissions: ["surveys.users.other.assign", "surveys.candidates.assign"],
      compare: "some",
    },
    {
      id: "tokens.quizzes",
      async worker() {
        const [{ linksWorker }, { quizLinks }] = await Promise.all([import("./links/linksWorker.ts"), import("./links/linkTypes.ts")]);
        return linksWorker(quizLinks);
      },
      permissions: ["quizzes.users.other.assign", "quizzes.candidates.assign"],
      compare: "some",
    },
  ],
});
