/*
 * Declares the pages below `/knowledge` and loads their components on demand. Showing or editing
 * an existing article also has a `prefetch`, which requests the record for the visit.
 */
import type { PageVisit, RouteDescriptor } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { Section } from "#kit/section/Section.tsx";

const KnowledgeRoot = lazyNamed(() => import("./KnowledgeRoot.tsx"), "KnowledgeRoot");
const KnowledgePage = lazyNamed(() => import("./KnowledgePage.tsx"), "KnowledgePage");
/**
 * Shared by both form pages, so that they come from a single import.
 */
const forms = () => import("./form/pages.tsx");
const KnowledgeCreatePage = lazyNamed(forms, "KnowledgeCreatePage");
const KnowledgeEditPage = lazyNamed(forms, "KnowledgeEditPage");

/**
 * The modules are imported here rather than at the top, so that declaring the routes does not load
 * the store.
 */
async function prefetch(visit: PageVisit) {
  const [{ prefetchRecord }, { knowledge }] = await Promise.all([
    import("#kit/section/prepared.ts"),
    import("./store.ts"),
    // the store of the tree must exist before the response, which expands the tree
    import("./tree/treeStore.ts"),
  ]);
  return prefetchRecord(knowledge, visit);
}

/**
 * React Router ranks a fixed segment above a parameter, so `/knowledge/new` opens the form and is
 * not taken for an article with the id "new".
 */
export const knowledgeRoutes: RouteDescriptor[] = [
  {
    path: "knowledge",
    permissions: ["knowledge.module.public.read"],
    element: (
      <Section module="hr">
        <KnowledgeRoot />
      </Section>
    ),
    children: [
      // one page for all articles, so that the tree keeps its state
      { element: <KnowledgePage />, children: [{ index: true }, { path: ":id", prefetch }] },
      { path: "new", element: <KnowledgeCreatePage />, permissions: ["knowledge.module.create"] },
      { path: ":id/edit", element: <KnowledgeEditPage />, prefetch },
      { path: ":id/new", element: <KnowledgeCreatePage />, permissions: ["knowledge.module.create"] },
    ],
  },
];
