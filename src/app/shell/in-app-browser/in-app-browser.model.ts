/** The kind of page: it chooses the close button's label and tells listeners what has closed. */
export const IabType = {
  typeRating: 'rating_orders',
  typeUserProfile: 'user_profile',
  typeAddNewAddress: 'add_new_address',
  typeResetPassword: 'password_reset',
  typeZVIDLogout: 'zvid_logout',
  typeZVIDLogin: 'zvid_login',
  typeShopLogout: 'shop_logout',
} as const;
export type IabType = (typeof IabType)[keyof typeof IabType];
