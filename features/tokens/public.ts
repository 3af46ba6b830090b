export { AssignedLinksPage } from "./links/AssignedLinksPage.tsx";
export { openPersonLink, useAssignDialog } from "./links/dialogs.tsx";
export { addressOf, linkHere, openedBy, quizLinks, surveyLinks, type HeldLink, type Links } from "./links/kinds.ts";
export { useSortedLinks } from "./links/linkTable.tsx";
export { useCopyLink } from "./links/useCopyLink.ts";
export { PersonLinksPage } from "./people/PersonLinksPage.tsx";
export { PersonListPage, type PersonListPageProps } from "./people/PersonListPage.tsx";
export { PersonResultsBox } from "./people/PersonResultsBox.tsx";
export { PersonResultsPage } from "./people/PersonResultsPage.tsx";
