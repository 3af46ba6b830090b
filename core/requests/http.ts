import axios, { type AxiosInstance, type AxiosResponse, type InternalAxiosRequestConfig } from "axios";
import { getApiUrl } from "./address.ts";
import { takeEarlyAnswer } from "./early.ts";
import { serializeParams } from "./query.ts";

declare module "axios" {
  interface AxiosRequestConfig {
    /** The request was not made for the page that is shown: a refusal never replaces that page. */
    background?: boolean;
    /** The page that was shown when the request was sent. */
    page?: string;
  }
}

type HttpInterceptors = {
  request?: (config: InternalAxiosRequestConfig) => InternalAxiosRequestConfig | Promise<InternalAxiosRequestConfig>;
  response?: (response: AxiosResponse) => AxiosResponse | Promise<AxiosResponse>;
  error?: (failure: unknown) => unknown;
};
export type InterceptorHandle = { type: "request" | "response"; id: number };

const common = { paramsSerializer: { serialize: serializeParams } };

/** A client without the workers' hooks; addresses are relative to the service. */
export function createPlainClient(): AxiosInstance {
  const client = axios.create(common);
  client.interceptors.request.use((config) => {
    config.baseURL ??= getApiUrl();
    return config;
  });
  return client;
}

/** Every request of the features goes through this one. */
export const httpClient = createPlainClient();
const send = axios.getAdapter(httpClient.defaults.adapter);
httpClient.defaults.adapter = async (config) => {
  const early = config.method === "get" && (await takeEarlyAnswer(axios.getUri(config), config.headers.get("Authorization")));
  if (!early) return send(config);
  const { status, statusText, headers } = early;
  return { data: await early.text(), status, statusText, headers: Object.fromEntries(headers), config };
};

/** Only opens the event stream: the body arrives as a stream, and every status counts as a reply. */
export const streamClient = createPlainClient();
Object.assign(streamClient.defaults, { adapter: "fetch", responseType: "stream", validateStatus: null });

const clients = [httpClient, streamClient];

export function addHttpInterceptors({ request, response, error }: HttpInterceptors): InterceptorHandle[] {
  const handles: InterceptorHandle[] = [];
  if (request) for (const client of clients) handles.push({ type: "request", id: client.interceptors.request.use(request) });
  if (response || error)
    for (const client of clients)
      handles.push({ type: "response", id: client.interceptors.response.use(response, error ?? ((failure) => Promise.reject(failure))) });
  return handles;
}

export function removeHttpInterceptors(handles: InterceptorHandle[]) {
  // handles come in pairs, one for each client, in the order of the clients
  handles.forEach(({ type, id }, index) => clients[index % clients.length]!.interceptors[type].eject(id));
}
