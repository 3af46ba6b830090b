// Loaded together by the routes of the file manager.
export { FilesManagerPage } from "./FilesManagerPage.tsx";
export { FilesModule } from "./FilesModule.tsx";
export { FilesTrashPage } from "./FilesTrashPage.tsx";
