/*
 * Links users and files many-to-many and adds both properties to the record types.
 */
import { extend, links } from "../../record.ts";
import { file } from "../file.ts";
import { user } from "../user.ts";

/** Documents of an employee, from both sides. */
export const userFiles = extend(user, { files: links("file") });
/**
 * "files" names the opposite property, because both kinds declare the relation.
 */
export const fileUsers = extend(file, { users: links("user", "files") });

declare module "../../record.ts" {
  interface Extensions {
    userFiles: typeof userFiles;
    fileUsers: typeof fileUsers;
  }
}
