import { guard } from "../native/guard";

const guarded = new WeakSet<object>();

/**
 * Stops errors at the edge of each method of a class and of those it derives from: the rest of a screen
 * still draws when one of its parts fails. `render` lets them pass, since the controller must know that
 * a screen has failed.
 */
export function guardClass<C extends new () => object>(Class: C): C {
  for (
    let proto = Class.prototype;
    proto && proto !== Object.prototype;
    proto = Object.getPrototypeOf(proto)
  ) {
    if (guarded.has(proto)) break;
    guarded.add(proto);
    for (const [name, property] of Object.entries(Object.getOwnPropertyDescriptors(proto))) {
      if (name === "constructor" || name === "render" || typeof property.value !== "function") continue;
      Object.defineProperty(proto, name, { ...property, value: guard(name, property.value) });
    }
  }
  return Class;
}
