/*
 * Assembles the English texts of the analytics feature into one tree from the imported parts and
 * the short texts written here. The path of a text in the tree is part of its key: the schema form
 * asks for components.form.fieldLabel.name, which lies below `schemas`. Moving or renaming a
 * branch therefore breaks lookups that no import reveals.
 */
import { catalogue } from "./en/catalogue.ts";
import { figures } from "./en/figures.ts";
import { properties } from "./en/properties.ts";
import { reports } from "./en/reports.ts";
import { results } from "./en/results.ts";
import { schemas } from "./en/schemas.ts";

/**
 * `properties` and `reports` follow the spread and would replace catalogue entries of the same
 * name. The labels of the properties can be reached twice, since `figures` contains them as well.
 * The name in {{report_name}} is filled in at run time and must stay as it is.
 */
export default {
  constants: { ...catalogue, properties, reports: { properties: figures } },
  components: results,
  schemas,
  reports,
  notices: {
    title: "Analytics",
    ready: {
      title: "Report is ready",
      wish: "Report is ready",
      about: "Send notification when report is ready",
      on: { title: "Report is ready", message: "The report '{{report_name}}' is ready" },
    },
  },
  navMenu: { analytics: "Analytics", reports: "Reports", schemas: "Schemas" },
  rolesBlock: {
    title: "Analytics",
    primary: {
      analytics: {
        reports: { read: "Analytics, view reports", write: "Analytics, create/delete reports" },
        schemas: { read: "Analytics, view charts", write: "Analytics, create/edit/delete schemes" },
      },
    },
    secondary: {
      analytics: {
        reports: {
          read: "Access to the Reports page in the Analytics block and to view reports.",
          write: "Ability to create and delete reports. ",
        },
        schemas: {
          read: "Access to the Charts page in the Analytics block and view charts.",
          write: "Ability to create, edit, and delete schemas.",
        },
      },
    },
  },
  helmet: "Analytics",
};
