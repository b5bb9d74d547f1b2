import { AgeVerification, type CartError, CartErrorType } from '../cart.model';

export const isAgeVerification = ({ errorType }: CartError) =>
  Object.values<string>(AgeVerification).includes(errorType);

/** The one error that the general banner shows. An age verification that stands alone has its own block. */
export function filterCartErrors(errors: CartError[]): CartError | undefined {
  if (errors.length === 1 && errors.every(isAgeVerification)) return undefined;
  const first = (type: string) => errors.find(({ errorType }) => errorType === type);
  return first(CartErrorType.MissedGiveaway) ?? first(CartErrorType.OutOfStock) ?? errors[0];
}
