// `dialogs.tsx` loads this module when a dialog opens.
export { AssignForm } from "./AssignForm.tsx";
export { PersonLinkForm } from "./PersonLinkForm.tsx";
