export const filesPermissions = {
  ModuleRead: "files.module.read",
  ModuleWrite: "files.module.write",
  InformationOtherDownload: "files.information.other.download",
};
