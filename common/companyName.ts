/** Valid company name in a host name, such as "acme" in "acme.vorkan.test". */
export const companyNamePattern = /^[a-z0-9-]+$/;

/** Checks whether the first label of a host names no company: "localhost", "localhost:3000", or "127" of an IP address. */
export const isReservedLabel = (label: string) => label === "" || label === "localhost" || label.includes(":") || /^\d+$/.test(label);

/** Checks whether a company can choose this name. Names of existing companies only match `companyNamePattern`. */
export const isValidNewName = (name: string) => /^[a-z0-9][a-z0-9-]{1,13}[a-z0-9]$/.test(name) && !isReservedLabel(name);
