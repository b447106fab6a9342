export { VehicleDetailScreen as default } from '@/catalogue/vehicles/detail/VehicleDetailScreen';
