/** What a company may be called in its address, "acme" in "acme.vorkan.test". */
export const clientNamePattern = /^[a-z0-9-]+$/;

/** What stands first in addresses that name no company: "localhost", "localhost:3000", the number of a machine. */
export const isNoName = (label: string) => label === "" || label === "localhost" || label.includes(":") || /^\d+$/.test(label);

/** One that a company may give itself. */
export const isSubdomain = (name: string) => /^[a-z0-9][a-z0-9-]{1,13}[a-z0-9]$/.test(name) && !isNoName(name);
