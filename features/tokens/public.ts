export { AssignedLinksPage } from "./links/AssignedLinksPage.tsx";
export { openPersonLink, useAssignDialog } from "./links/dialogs.tsx";
export { linkHere, quizLinks, surveyLinks, type HeldLink, type Links } from "./links/kinds.ts";
export { useCopyLink } from "./links/useCopyLink.ts";
export { PersonLinksPage } from "./people/PersonLinksPage.tsx";
export { PersonListPage, type PersonListPageProps } from "./people/PersonListPage.tsx";
export { PersonResultsBox } from "./people/PersonResultsBox.tsx";
export { PersonResultsPage } from "./people/PersonResultsPage.tsx";
