import { ERROR_MESSAGE } from "../config/messages";
import {
  makeAsyncTaskCall,
  makeHttpGetCall,
  makeHttpPostCall,
  type Query,
  type Reply,
  resultOf,
} from "../core/portal";
import type { Shape } from "../core/shape";
import { guard } from "../native/guard";

type Callback<T> = (result: T) => void;

/** A request that is not sent yet. */
interface Call<T> {
  /** The page waits for the result. */
  now(): T;
  later(callback: Callback<T>): void;
}

type Read<D, T> = (reply: Reply<D>) => T;

export function get<D, T>(
  path: string,
  query: Query,
  shape: Shape<D> | undefined,
  read: Read<D, T>,
): Call<T> {
  return {
    now: () => read(makeHttpGetCall(path, query, shape)),
    later: (callback) => hand(makeAsyncTaskCall("get", path, query, "", shape), read, callback),
  };
}

export function post<D, T>(
  path: string,
  query: Query,
  body: unknown,
  shape: Shape<D> | undefined,
  read: Read<D, T>,
): Call<T> {
  return {
    now: () => read(makeHttpPostCall(path, query, body, shape)),
    later: (callback) => hand(makeAsyncTaskCall("post", path, query, body, shape), read, callback),
  };
}

/** A result that needs no request. */
export function known<const T>(result: T): Call<T> {
  return { now: () => result, later: (callback) => callback(result) };
}

/** Returns its result, or hands it to a callback that follows its arguments. */
interface Dual<A extends unknown[], T> {
  (...values: A): T;
  (...values: [...A, callback: Callback<T>]): void;
}

export function dual<A extends unknown[], C extends Call<unknown>>(
  prepare: (...values: A) => C,
): Dual<A, ReturnType<C["now"]>>;
export function dual(prepare: (...values: unknown[]) => Call<unknown>) {
  return (...values: unknown[]) => {
    const last = values.at(-1);
    if (typeof last !== "function") return prepare(...values).now();
    return prepare(...values.slice(0, -1)).later(last as Callback<unknown>);
  };
}

/** The data, or a refusal's status for the caller to act on. */
export function dataOrRefusal<T>(reply: Reply<T>) {
  return resultOf(reply, { 401: 401, 403: 403, offline: ERROR_MESSAGE });
}

function hand<D, T>(reply: Promise<Reply<D>>, read: Read<D, T>, callback: Callback<T>): void {
  reply.then(guard("reply", (answer: Reply<D>) => callback(read(answer))));
}
